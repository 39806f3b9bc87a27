global using System.Numerics;
global using Tarvik.GUI;
global using WindingKeep.Battle;
global using WindingKeep.Engine;
