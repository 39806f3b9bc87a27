namespace WindingKeep.Services;

/// <summary>Whether the web can be reached from here: asks a site that answers where the user's language is spoken.</summary>
public sealed class NetCheckRequest(HttpClient http) : StartAction, IContinuableAction<bool>
{
    /// <summary>Names the site; with "_fa" or "_zh" behind it the one for Persian or Chinese.</summary>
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
            // An answer, too: no.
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
