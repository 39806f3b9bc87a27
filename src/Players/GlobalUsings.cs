global using WindingKeep.Battle;
global using WindingKeep.Configuration;
global using WindingKeep.Engine;
global using WindingKeep.Units;
