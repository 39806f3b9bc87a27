namespace WindingKeep.Services;

/// <summary>Checks whether the internet can be reached, by asking a site that answers in the region of the user's language.</summary>
public sealed class NetCheckRequest(HttpClient http) : StartAction, IContinuableAction<bool>
{
    /// <summary>The setting that names the site. With "_fa" or "_zh" added it names the one for Persian or Chinese.</summary>
    public const string Setting = "NET_CHECK_URL";
    const string Usual = "https://example.org/";

    static readonly string[] elsewhere = ["fa", "zh"];

    readonly string site = SiteFor(SystemLanguage.Code);

    public int TimeoutMs { get; init; } = 10_000;

    public bool Result { get; private set; }

    static string SiteFor(string language)
    {
        var settings = World.Current.Settings;
        var usual = settings.GetString(Setting, Usual);
        return elsewhere.FirstOrDefault(code => language.StartsWith(code, StringComparison.OrdinalIgnoreCase)) is { } code ? settings.GetString($"{Setting}_{code}", usual) : usual;
    }

    public override void Invoke()
    {
        try
        {
            Result = Ask().GetAwaiter().GetResult();
            End();
        }
        catch (Exception failure)
        {
            // A failure is an answer too: there is no connection.
            Result = false;
            End(failure);
        }
    }

    public bool InvokeAndGet()
    {
        Invoke();
        return Result;
    }

    async Task<bool> Ask()
    {
        using var patience = new CancellationTokenSource(TimeoutMs);
        using var message = new HttpRequestMessage(HttpMethod.Get, site);
        message.Headers.ConnectionClose = true;
        using var answer = await http.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience.Token).ConfigureAwait(false);
        return answer.EnsureSuccessStatusCode().IsSuccessStatusCode;
    }
}
