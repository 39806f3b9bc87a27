global using System.Numerics;
global using SkiaSharp;
global using System.Collections.Concurrent;
global using System.Text;
