global using WindingKeep.Network;
