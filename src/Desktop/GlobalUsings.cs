global using static SDL.SDL3;
