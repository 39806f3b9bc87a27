global using System.Numerics;
global using WindingKeep.Engine;
