using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.Hosting;
using WindingKeep.Server;

var options = new ConfigurationBuilder().AddCommandLine(args).Build();
string[] known = ["data", "urls", "proxy", "bundle", "purse", "residents"];
// An option without a value would be missing among them, or take the next option for its value.
var isWhole = options.AsEnumerable().Count() == args.Count(static word => word.StartsWith("--", StringComparison.Ordinal));
if (options["data"] is not { Length: > 0 } folder || !isWhole || options.AsEnumerable().Any(option => !known.Contains(option.Key)))
{
    Console.Error.WriteLine("Options: --data DIR [--urls URL] [--proxy ADDRESSES] [--bundle ZIP] [--purse off] [--residents off]; docs/server.md explains them");
    return 2;
}
try
{
    var tables = options["bundle"] is { } file ? ServedTables.Open(file) : null;
    var proxies = options["proxy"]?.Split(',').Select(IPAddress.Parse).ToArray();
    await using var app = ServerHost.Create(folder, options["urls"] ?? "http://127.0.0.1:5141", tables, hasPurse: options["purse"] != "off",
        hasResidents: options["residents"] != "off", isForStrangers: true, proxies);
    await app.StartAsync();
    Console.WriteLine($"The game server listens on {string.Join(" ", app.Urls)} and keeps its accounts in {folder}");
    await app.WaitForShutdownAsync();
    return 0;
}
catch (Exception wrong) when (wrong is InvalidDataException or IOException or FormatException or UnauthorizedAccessException
    or SocketException or InvalidOperationException)
{
    Console.Error.WriteLine(wrong.Message);
    return 1;
}
