global using WindingKeep.Hands;
global using System.Diagnostics;
global using System.Text.Json;
global using System.Text;
