global using System.Numerics;
global using SkiaSharp;
global using System.Collections;
global using System.Globalization;
global using System.Text.Json.Serialization;
global using System.Text.Json;
