global using System.Numerics;
global using WindingKeep.Hands;
global using WindingKeep.Players;
