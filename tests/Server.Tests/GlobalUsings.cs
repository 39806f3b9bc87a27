global using WindingKeep.Engine;
global using WindingKeep.Core;
global using WindingKeep.Configuration;
global using WindingKeep.Account;
global using WindingKeep.Battle;
global using WindingKeep.Network;
global using WindingKeep.Social;
