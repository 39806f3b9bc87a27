using System.Net;
using System.Net.Sockets;

namespace WindingKeep.Server.Tests;

/// <summary>
/// How the publisher treats requests: Listens notes and answers them, Ponders answers only when the mood has changed, Refuses
/// notes nothing, Forgets notes them but breaks the connection, and Babbles notes them but answers with a foreign page.
/// </summary>
public enum Mood { Listens, Ponders, Refuses, Forgets, Babbles }

/// <summary>Stands in for the publisher's server and notes what it receives. Its mood decides how it answers.</summary>
sealed class TestPublisher : IDisposable
{
    readonly HttpListener listener = new();
    readonly List<(string Path, string Body)> heard = [];

    public TestPublisher()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
        }
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        _ = Task.Run(Listen);
    }

    public string Address { get; }
    public Mood Now { get; set; }
    public string Values { get; set; } = "{}";

    public IReadOnlyList<(string Path, string Body)> Heard
    {
        get
        {
            lock (heard) return [.. heard];
        }
    }

    /// <summary>Returns the records that came to a path in batches, without repetitions.</summary>
    public List<(string Event, JsonElement Data)> Records(string path) => Heard.Where(request => request.Path == "/batch" + path)
        .SelectMany(static request => JsonSerializer.Deserialize<string[]>(request.Body)!).Distinct().Select(static text => JsonSerializer.Deserialize<JsonElement>(text))
        .Select(static parcel => (parcel.GetProperty("event").GetString()!, JsonSerializer.Deserialize<JsonElement>(parcel.GetProperty("data").GetString()!))).ToList();

    async Task Listen()
    {
        try
        {
            while (true) _ = Hear(await listener.GetContextAsync());
        }
        catch (Exception over) when (over is HttpListenerException or ObjectDisposedException)
        {
            // The listener was closed.
        }
    }

    async Task Hear(HttpListenerContext exchange)
    {
        var (mood, path) = (Now, exchange.Request.Url!.AbsolutePath);
        var body = await new StreamReader(exchange.Request.InputStream).ReadToEndAsync();
        if (mood != Mood.Refuses)
            lock (heard) heard.Add((path, body));
        while (Now == Mood.Ponders) await Task.Delay(10);
        if (mood == Mood.Forgets) exchange.Response.Abort();
        else Answer(exchange.Response, mood, path);
    }

    void Answer(HttpListenerResponse response, Mood mood, string path)
    {
        if (mood == Mood.Refuses) response.StatusCode = 503;
        var text = mood == Mood.Babbles ? "<html>Welcome to our hotel</html>"
            : path.EndsWith("get-config", StringComparison.Ordinal) ? Values
            : path == "/attribution/install" ? """{"media_source":"a friend","is_first_launch":"True"}"""
            : path.StartsWith("/batch", StringComparison.Ordinal) ? """{"successCount":1,"failCount":0,"errors":[]}""" : "Request processed successfully.\n";
        response.Close(System.Text.Encoding.UTF8.GetBytes(text), willBlock: true);
    }

    public void Dispose() => listener.Close();
}
