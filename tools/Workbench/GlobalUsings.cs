global using System.Numerics;
global using SkiaSharp;
global using WindingKeep.Players;
global using System.Collections.Concurrent;
global using System.Diagnostics;
global using System.Text.Json;
global using WindingKeep.Server;
