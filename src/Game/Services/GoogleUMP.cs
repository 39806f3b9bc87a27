namespace Tarvik;

/// <summary>Asks the player for consent to advertisements and measurements, where the law demands it. The answer is kept in the settings.</summary>
public static class GoogleUMP
{
    public const string TCF_TL_CONSENT = "IABTCF_AddtlConsent", IS_CONSENT_VALUE = "2878";

    sealed class Chosen
    {
        public IConsentService Service = new HomeConsent();
    }

    static readonly WorldLocal<Chosen> chosen = new(static () => new Chosen());

    public static IConsentService Service { get => chosen.Value.Service; set => chosen.Value.Service = value; }

    /// <summary>
    /// Calls onConsentInformed exactly once, with whether the player has answered. Calls onCanRequestAds each time it turns out
    /// that advertisements may be requested: at once after an earlier answer, and after a new one. Both may be called on another
    /// thread.
    /// </summary>
    public static void StartRequest(Action<bool> onConsentInformed, Action onCanRequestAds)
    {
        var (service, log) = (Service, World.Current.Log);
        var isKnown = service.CanRequestAds;
        service.Update(World.Current.Resources.Find<TextAsset>(nameof(GoogleUMPDebugSetting)) is { } file ? GoogleUMPDebugSetting.Read(file.Text) : null, error =>
        {
            if (Fails(error)) return;
            service.ShowFormIfRequired(problem =>
            {
                if (Fails(problem)) return;
                onConsentInformed(service.IsObtained);
                if (service.CanRequestAds) onCanRequestAds();
            });
        });
        if (isKnown) onCanRequestAds();

        bool Fails(string? error)
        {
            if (error is null) return false;
            log.Warning("The question for consent failed: " + error);
            onConsentInformed(false);
            return true;
        }
    }

    public static void ShowPrivacyOptionsForm(Action? onDismiss)
    {
        var log = World.Current.Log;
        Service.ShowPrivacyOptions(error =>
        {
            if (error is not null) log.Warning("Error showing privacy options form with error: " + error);
            onDismiss?.Invoke();
        });
    }

    public static bool IsRequirePrivacyOption() => Service.NeedsPrivacyOptions;

    public static bool GetConsentStatus() => Service.IsObtained;

    public static bool GetConsentValue(string value) => World.Current.Settings.GetString(TCF_TL_CONSENT).Contains(value, StringComparison.Ordinal);
}
