global using WindingKeep.Engine;
global using static SDL.SDL3;
