global using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;
global using Microsoft.AspNetCore.SignalR;
global using Microsoft.Data.Sqlite;
global using System.Diagnostics;
global using System.Globalization;
