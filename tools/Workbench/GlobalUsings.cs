global using WindingKeep.Account;
global using WindingKeep.Battle;
global using WindingKeep.Configuration;
global using WindingKeep.Core;
global using WindingKeep.Engine;
global using WindingKeep.Network;
