namespace WindingKeep.Events;

/// <summary>
/// Shows the banner that an event names: a picture of the game, or one from the web, which is downloaded in the background and kept
/// until the game ends.
/// </summary>
public static class EventBanner
{
    const int MostBytes = 4 << 20;
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    /// <summary>Shows the banner. If it can't be had, only the event's colour is shown, and the next call tries again.</summary>
    public static void ShowBanner(this EventPanel panel, string address)
    {
        var known = ConfigManager.GetBannerEvent(address) ?? (panel.World.Resources.Pictures.HasPhoto(address) ? address : null);
        panel.Banner.Object.SetActive(known is not null);
        if (known is not null) panel.Banner.PictureName = known;
        else if (Uri.TryCreate(address, UriKind.Absolute, out var web) && (web.Scheme == Uri.UriSchemeHttp || web.Scheme == Uri.UriSchemeHttps))
            panel.StartRoutine(CoDownloadImage(panel, web, address));
    }

    static IEnumerator<Wait> CoDownloadImage(EventPanel panel, Uri web, string address)
    {
        var getting = Task.Run(() => Get(web));
        yield return Wait.Until(() => getting.IsCompleted);
        if (getting.IsCompletedSuccessfully && panel.World.Resources.Pictures.AddPhoto(address, getting.Result)) panel.ShowBanner(address);
        else panel.World.Log.Warning($"The banner {address} could not be had: {getting.Exception?.GetBaseException().Message ?? "it is no picture, or took too long"}");
    }

    static async Task<byte[]> Get(Uri web)
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = !web.IsLoopback, UseCookies = false }) { Timeout = patience, MaxResponseContentBufferSize = MostBytes };
        return await http.GetByteArrayAsync(web).ConfigureAwait(false);
    }
}
