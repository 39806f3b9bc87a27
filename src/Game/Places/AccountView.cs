namespace WindingKeep.Places;

/// <summary>Tells a popup that the account has changed.</summary>
sealed class AccountView : NetworkDataSync
{
    public Action? Changed { get; set; }

    public override void SyncNetworkData() => Changed?.Invoke();
}
