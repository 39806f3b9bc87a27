namespace WindingKeep.Places;

/// <summary>Something that stands at home and leads to a feature. It is made anew whenever the account has changed, so it just says how things are.</summary>
public sealed record HomeButton(string Icon, string Name, Action Pressed)
{
    /// <summary>Tells apart what has the same icon.</summary>
    public string Id { get; init; } = Icon;

    /// <summary>There is something to take or to look at: a red dot.</summary>
    public bool HasAlert { get; init; }

    /// <summary>There is nothing to take, so that the dot is a small one. Where everything calls, nothing is heard.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>Shows the time that is left instead of the name.</summary>
    public DateTime? Ends { get; init; }

    /// <summary>Locked until the player has come so far.</summary>
    public EventModeType? Opens { get; init; }

    /// <summary>A tower or an enemy that stands beside it.</summary>
    public string Figure { get; init; } = "";

    /// <summary>Without a connection a press only says so.</summary>
    public bool NeedsServer { get; init; } = true;

    public string Caption => Ends is { } end ? ConfigManager.GetHighestElementTimeRemain(end - TimeUtils.Now) : Name;

    public bool IsLocked => Opens is { } feature && UserInfo.Current.IsLockedEventMode(feature);

    /// <summary>What the player has never opened on this device has a red dot anyway, but a small one unless there is something to take.</summary>
    public static bool IsNew(string key) => !World.Current.Settings.Has(key);

    /// <summary>From now on the button has its red dot only for what waits behind it.</summary>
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
