namespace WindingKeep.Services;

/// <summary>Who asks the player for consent. Errors are told as texts, none is null.</summary>
public interface IConsentService
{
    bool IsObtained { get; }
    bool CanRequestAds { get; }
    bool NeedsPrivacyOptions { get; }
    void Update(GoogleUMPDebugSetting? testers, Action<string?> done);
    void ShowFormIfRequired(Action<string?> done);
    void ShowPrivacyOptions(Action<string?> done);
}

/// <summary>Nothing leaves the machine, so there is nothing to ask for.</summary>
public sealed class HomeConsent : IConsentService
{
    public bool IsObtained => true;
    public bool CanRequestAds => true;
    public bool NeedsPrivacyOptions => false;
    public void Update(GoogleUMPDebugSetting? testers, Action<string?> done) => done(null);
    public void ShowFormIfRequired(Action<string?> done) => done(null);
    public void ShowPrivacyOptions(Action<string?> done) => done(null);
}
