using System.Text;

namespace WindingKeep.Services;

/// <summary>
/// A request to the publisher. Invoke blocks until the answer is there, so never call it on the game's thread. It keeps
/// exceptions instead of throwing them.
/// </summary>
public sealed class HttpRequest(HttpClient http) : StartAction, IContinuableAction<string>
{
    public HttpMethod? RequestType { get; init; }
    public string? URL { get; init; }
    public Dictionary<string, string>? Headers { get; init; }
    public string? JsonBody { get; init; }
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(100);
    public Version HttpVersion { get; init; } = System.Net.HttpVersion.Version11;

    /// <summary>The text of a successful answer, which may be empty. Null after a failure.</summary>
    public string? Result { get; private set; }

    public override void Invoke()
    {
        try
        {
            Result = Exchange().GetAwaiter().GetResult();
            End();
        }
        catch (Exception failure)
        {
            // Catch everything: some addresses come from the publisher and may be wrong in any way.
            Fail(failure);
        }
    }

    public string? InvokeAndGet()
    {
        Invoke();
        return Result;
    }

    async Task<string> Exchange()
    {
        using var patience = new CancellationTokenSource(Timeout);
        using var message = new HttpRequestMessage(RequestType ?? throw new KSdkException("The request has no type"), URL) { Version = HttpVersion };
        if (!string.IsNullOrWhiteSpace(JsonBody)) message.Content = new StringContent(JsonBody, Encoding.UTF8, "application/json");
        foreach (var (name, value) in Headers ?? []) message.Headers.Add(name, value);
        using var answer = await http.SendAsync(message, patience.Token).ConfigureAwait(false);
        var text = await answer.Content.ReadAsStringAsync(patience.Token).ConfigureAwait(false);
        return answer.IsSuccessStatusCode ? text : throw new KSdkException(answer.StatusCode + text);
    }
}
