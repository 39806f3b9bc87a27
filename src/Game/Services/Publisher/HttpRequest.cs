using System.Text;

namespace WindingKeep.Services;

/// <summary>One request to the publisher. It never fails aloud: a routine waits until it <see cref="IsOver"/> and looks at the result.</summary>
public sealed class HttpRequest(string url, Func<string> jsonBody)
{
    Task exchange = Task.CompletedTask;

    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(100);
    public Version HttpVersion { get; init; } = System.Net.HttpVersion.Version11;

    public bool IsOver => exchange.IsCompleted;

    /// <summary>The text of a successful answer, which may be empty.</summary>
    public string? Result { get; private set; }
    public string? Failure { get; private set; }

    /// <summary>Also the body is written beside the game.</summary>
    public HttpRequest Invoke()
    {
        var http = PublisherEntrance.Current.Http;
        exchange = Task.Run(() => Exchange(http));
        return this;
    }

    public static void WaitFor(IEnumerable<HttpRequest> requests, TimeSpan time) => Task.WaitAll([.. requests.Select(static request => request.exchange)], time);

    async Task Exchange(HttpClient http)
    {
        try
        {
            using var patience = new CancellationTokenSource(Timeout);
            using var message = new HttpRequestMessage(HttpMethod.Post, url) { Version = HttpVersion, Content = new StringContent(jsonBody(), Encoding.UTF8, "application/json") };
            using var answer = await http.SendAsync(message, patience.Token).ConfigureAwait(false);
            var text = await answer.Content.ReadAsStringAsync(patience.Token).ConfigureAwait(false);
            if (answer.IsSuccessStatusCode) Result = text;
            else Failure = answer.StatusCode + text;
        }
        catch (Exception failure)
        {
            // The publisher names some addresses himself, so anything can be wrong with them.
            Failure = failure.Message;
        }
    }
}
