using System.Reflection;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;

namespace WindingKeep.Workbench.Siege;

/// <summary>Holds the same lasting connections to a server as a game, and makes random calls on them.</summary>
sealed class WildCalls(string address, RandomSource chance, WildRequests wild)
{
    static readonly MethodInfo[] talk = [.. Methods(typeof(ChatHub))], fights = [.. Methods(typeof(BattleHub))];

    readonly HubConnection chat = Line(address + ServerLines.Chat, null);
    readonly HubConnection duels = Line(address + ServerLines.Duels,
        static line => line.AddMessagePackProtocol(static options => options.SerializerOptions = PvPActionFormatter.Options));

    static IEnumerable<MethodInfo> Methods(Type hub) =>
        hub.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).Where(static method => !method.IsVirtual);

    static HubConnection Line(string address, Action<IHubConnectionBuilder>? encoding)
    {
        var builder = new HubConnectionBuilder().WithUrl(address, static options => (options.Transports, options.SkipNegotiation) = (HttpTransportType.WebSockets, true));
        encoding?.Invoke(builder);
        return builder.Build();
    }

    /// <summary>Makes a random call, and now and then hangs up first. What goes wrong on the server is in its log.</summary>
    public async Task Call(long gid, string token)
    {
        var (line, methods) = chance.Next(2) == 0 ? (chat, talk) : (duels, fights);
        if (chance.Next(100) == 0) await line.StopAsync();
        if (line.State == HubConnectionState.Disconnected) await line.StartAsync();
        var method = methods[chance.Next(methods.Length)];
        try
        {
            await line.SendCoreAsync(method.Name, [.. method.GetParameters().Select(parameter => Say(parameter, gid, token))]);
        }
        // The server has closed the connection meanwhile, as it may.
        catch (InvalidOperationException) when (line.State != HubConnectionState.Connected) { }
    }

    object? Say(ParameterInfo parameter, long gid, string token) => parameter.Name switch
    {
        "gid" when chance.Next(20) > 0 => gid,
        "token" when chance.Next(20) > 0 => token,
        _ => wild.Fill(parameter.ParameterType, 0) ?? (parameter.ParameterType.IsArray ? Array.CreateInstance(parameter.ParameterType.GetElementType()!, 0) : null),
    };
}
