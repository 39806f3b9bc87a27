using System.Net;
using System.Net.Sockets;

namespace WindingKeep.Server.Tests;

/// <summary>
/// How the road treats a connection. Refused cuts it at once, Silent never answers, and Late holds answers back until they are
/// let through. AnswerLost drops the answer after the server has acted, Cut sends half of it, and the last three send nonsense
/// instead.
/// </summary>
public enum Weather { Fair, Refused, Silent, Late, AnswerLost, Cut, Garbage, WrongShape, Page }

/// <summary>A connection between a game and its server that the test can disturb.</summary>
sealed class Road : IDisposable
{
    readonly CancellationTokenSource end = new();
    readonly int target;
    readonly TcpListener gate;
    volatile TaskCompletionSource storm = new(), gateOpens = new();

    public Road(ServerAccess server)
    {
        var address = new Uri(server.URL);
        target = address.Port;
        gate = new TcpListener(IPAddress.Loopback, 0);
        gate.Start();
        Access = server with { URL = new UriBuilder(address) { Port = ((IPEndPoint)gate.LocalEndpoint).Port }.ToString() };
        _ = Open();
    }

    public ServerAccess Access { get; }
    public volatile Weather Weather;
    /// <summary>How many connections there have been so far, including closed ones.</summary>
    public int ConnectionCount { get; private set; }

    /// <summary>Breaks all open connections.</summary>
    public void Break()
    {
        var passed = storm;
        storm = new();
        passed.SetResult();
    }

    /// <summary>Holds back answers until <see cref="LetThrough"/> is called.</summary>
    public void HoldBack()
    {
        gateOpens = new();
        Weather = Weather.Late;
    }

    /// <summary>Restores the connection and delivers the answers that were held back.</summary>
    public void LetThrough()
    {
        Weather = Weather.Fair;
        gateOpens.SetResult();
    }

    async Task Open()
    {
        while (!end.IsCancellationRequested)
        {
            var traveller = await gate.AcceptTcpClientAsync(end.Token);
            ConnectionCount++;
            _ = Lead(traveller, Weather);
        }
    }

    async Task Lead(TcpClient traveller, Weather weather)
    {
        using (traveller)
        {
            var game = traveller.GetStream();
            if (weather == Weather.Silent) await Task.Delay(Timeout.Infinite, end.Token);
            if (weather == Weather.Refused)
            {
                traveller.Client.LingerState = new LingerOption(true, 0);
                return;
            }
            using var way = new TcpClient("127.0.0.1", target);
            var server = way.GetStream();
            var there = game.CopyToAsync(server, end.Token);
            if (weather == Weather.Fair)
            {
                await Task.WhenAny(there, server.CopyToAsync(game, end.Token), storm.Task);
                return;
            }
            using var answer = new MemoryStream();
            await server.CopyToAsync(answer, end.Token);
            if (weather == Weather.Late) await gateOpens.Task.WaitAsync(end.Token);
            await game.WriteAsync(Changed(answer.ToArray(), weather), end.Token);
        }
    }

    static byte[] Changed(byte[] answer, Weather weather) => weather switch
    {
        Weather.AnswerLost => [],
        Weather.Cut => answer[..(answer.Length / 2)],
        Weather.Garbage => Encoding.UTF8.GetBytes("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n{\"data\":\"AAAA\",\"iv\":\"AAAA\"}"),
        Weather.WrongShape => Encoding.UTF8.GetBytes("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n[1, {\"data\": 5}]"),
        Weather.Page => Encoding.UTF8.GetBytes("HTTP/1.1 502 Bad Gateway\r\nConnection: close\r\n\r\n<html>Please sign in to this network</html>"),
        _ => answer,
    };

    public void Dispose()
    {
        end.Cancel();
        gate.Stop();
        end.Dispose();
    }
}
