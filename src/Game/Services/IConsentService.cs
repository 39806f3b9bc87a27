namespace WindingKeep.Services;

/// <summary>Asks the player for consent. The callbacks get an error as text, or null after a success.</summary>
public interface IConsentService
{
    bool IsObtained { get; }
    bool CanRequestAds { get; }
    bool NeedsPrivacyOptions { get; }
    void Update(GoogleUMPDebugSetting? testers, Action<string?> done);
    void ShowFormIfRequired(Action<string?> done);
    void ShowPrivacyOptions(Action<string?> done);
}

/// <summary>Counts as consent without asking, because nothing leaves this machine.</summary>
public sealed class HomeConsent : IConsentService
{
    public bool IsObtained => true;
    public bool CanRequestAds => true;
    public bool NeedsPrivacyOptions => false;
    public void Update(GoogleUMPDebugSetting? testers, Action<string?> done) => done(null);
    public void ShowFormIfRequired(Action<string?> done) => done(null);
    public void ShowPrivacyOptions(Action<string?> done) => done(null);
}
