global using WindingKeep.Core;
