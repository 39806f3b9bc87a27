namespace WindingKeep.Places;

/// <summary>
/// A button on the home page that leads to a feature. It is created anew whenever the account has changed, so it only describes
/// the present state.
/// </summary>
public sealed record HomeButton(string Icon, string Name, Action Pressed)
{
    /// <summary>Tells apart buttons with the same icon.</summary>
    public string Id { get; init; } = Icon;

    /// <summary>Shows a red dot, because there is something to take or to look at.</summary>
    public bool HasAlert { get; init; }

    /// <summary>Makes the red dot a small one, because there is nothing to take. If all dots were large, players would ignore them.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>If set, the time that is left is shown instead of the name.</summary>
    public DateTime? Ends { get; init; }

    /// <summary>The feature that the player must have unlocked. Null if the button is always open.</summary>
    public EventModeType? Opens { get; init; }

    /// <summary>A tower or an enemy that is shown beside the button.</summary>
    public string Figure { get; init; } = "";

    /// <summary>Without a connection, a press only tells the player that one is needed.</summary>
    public bool NeedsServer { get; init; } = true;

    public string Caption => Ends is { } end ? ConfigManager.GetHighestElementTimeRemain(end - TimeUtils.Now) : Name;

    public bool IsLocked => Opens is { } feature && UserInfo.Current.IsLockedEventMode(feature);

    /// <summary>
    /// True until the player has opened this on this device. Until then its button has a red dot in any case, a small one if
    /// there is nothing to take.
    /// </summary>
    public static bool IsNew(string key) => !World.Current.Settings.Has(key);

    /// <summary>From now on the button has a red dot only when something waits behind it.</summary>
    public static void MarkAsOpened(string key)
    {
        if (IsNew(key)) World.Current.Settings.Set(key, 0);
    }

    public void Press()
    {
        if (IsLocked) ScreenMain.SayWhatOpens(Opens!.Value);
        else if (NeedsServer && GameClient.Instance is { IsLastConnectTimeOut: true }) PopupMessage.Say("ConnectToTheInternet");
        else Pressed();
    }
}
