namespace WindingKeep.Menu;

/// <summary>
/// The title screen. Meanwhile the game finds its server, loads the tables, asks for consent to the terms and signs in. If something
/// fails, it tells why and offers to try again.
/// </summary>
public sealed class ScreenIntro : ScreenBase
{
    public static readonly Template Template = new("Screens/ScreenIntro", Build);

    static readonly TextStyle NameStyle = new() { Size = 216, Colour = new SKColor(0xFFFFF3A8), Below = new SKColor(0xFFFFA92E), LineHeight = 0.75f };

    const float TextWidth = 820;
    /// <summary>
    /// Seconds to wait until advertisements are ready, which may need the player's consent. After that the game goes on without them.
    /// </summary>
    const double LongestConsent = 5;
    static readonly TimeSpan longestSearch = TimeSpan.FromSeconds(15);

    SceneObject name = null!, btnObj = null!, waiting = null!;
    Label statusText = null!, versionText = null!;
    Routine? loading;
    string deviceID = "";

    static void Build(SceneObject opening)
    {
        opening.Add<Rect>().Fill();
        var scenery = opening.CreateChild("Scenery");
        scenery.Add<Rect>().Fill();
        scenery.Add<Scenery>(s => s.PictureName = "screens/title");

        var name = opening.CreateChild("Name");
        name.Add<Rect>().Place(40, 110, 1000, 350);
        // The wide outline fills the gaps between the letters, and the usual one the small holes that the wide one leaves.
        AddLetters(name, NameStyle with { OutlineWidth = 0.28f });
        AddLetters(name, NameStyle);
        var screen = opening.Add<ScreenIntro>();
        screen.name = name;
        screen.statusText = opening.AddText("", 130, 1648, TextWidth, 116, Letters.Bright(44), wraps: true);
        screen.waiting = opening.AddSpinner(540, 1808, 92);
        screen.waiting.SetActive(false);
        screen.btnObj = opening.AddButton("", 360, 1768, 360, 108, Tint.Green, screen.StartCoStartLoading).Object;
        screen.btnObj.Name = "Retry";
        screen.btnObj.SetActive(false);
        screen.versionText = opening.AddText("", 130, 1876, TextWidth, 40, Letters.Bright(32));
    }

    static void AddLetters(SceneObject name, TextStyle style)
    {
        var letters = name.CreateChild("Letters");
        letters.Add<Rect>().Fill();
        letters.Add<Label>(l => (l.Style, l.Text, l.Wraps) = (style, "Winding\nKeep", true));
    }

    protected override void OnStart()
    {
        GUIManager.Instance?.StartFadeInMusic();
        // Shown early, because players who can't sign in may have to tell the support their version.
        versionText.Text = TarvikGameVersion.GetGameVersionString();
        name.LocalScale = new Vector3(0.6f);
        Tween.ScaleTo(name, 1, 0.45f).Ease(Ease.OutBack).InRealTime();
        if (AccountEntrance.Of(World).IsOpen) StartCoStartLoading();
    }

    /// <summary>Starts loading from the beginning. Does nothing while it is already running.</summary>
    public void StartCoStartLoading()
    {
        if (loading is null or { IsDone: true }) loading = StartRoutine(Load());
    }

    IEnumerator<Wait> Load()
    {
        Say("loading_game_configs");
        if (AccountEntrance.Of(World).FindServer is not { } find)
        {
            ConfigManager.LoadConfigs_Client();
            WindingKeepGame.OpenMenu(World);
            yield break;
        }
        var server = Task.Run(() => find().WaitAsync(longestSearch));
        yield return Wait.Until(() => server.IsCompleted);
        if (!server.IsCompletedSuccessfully)
        {
            World.Log.Warning($"The game server does not start: {server.Exception?.GetBaseException().Message}");
            OfferToTryAgain(server.Exception?.GetBaseException() is DamagedSavesException damaged
                ? Localization.Format("SavesDamaged", damaged.Folder) : Localization.Get("SavesUnreadable"));
            yield break;
        }
        deviceID = server.Result.DeviceID;
        GameClient.Instance!.Connect(server.Result.URL, server.Result.Key);
        var tables = LoaderBundleManager.instance!;
        yield return Wait.For(tables.LoadBundlesConfig());
        if (tables.IsGameTooOld)
        {
            OfferToTryAgain(Localization.Get("client_upgrade_notify_desc"));
            yield break;
        }
        var patience = World.Time.RealTime + LongestConsent;
        yield return Wait.Until(() => TarvikAdsManager.instance.DaKhoiTao || World.Time.RealTime > patience);
        if (PopupToS.GetTOSPref() != 0)
        {
            StartLogIn();
            yield break;
        }
        Say("", turnsWheel: false);
        PopupToS.Create().onPopupClosed += () =>
        {
            // The popup also closes when the game does.
            if (PopupToS.GetTOSPref() != 0 && this != null) StartLogIn();
        };
    }

    /// <summary>Signs in with the device's secret.</summary>
    public void StartLogIn()
    {
        var client = GameClient.Instance!;
        // The request shows its own spinner.
        Say("LoginWithDevice", turnsWheel: false);
        versionText.Text = client.GetDisplayVersionString();
        TrackingEvent.LogLoginEvent("StartLoginDevice");
        client.LoginDevice(deviceID, client.LoadAsynchronously, OfferToTryAgain);
    }

    void Say(string key, bool turnsWheel = true)
    {
        statusText.Text = Localization.Get(key);
        btnObj.SetActive(false);
        waiting.SetActive(turnsWheel);
    }

    /// <summary>Tells why loading has failed and shows the button to try again.</summary>
    public void OfferToTryAgain(string why)
    {
        if (this == null) return;
        statusText.Text = why;
        btnObj.Get<KitButton>()!.Text = Localization.Get("RetryBtn");
        btnObj.SetActive(true);
        waiting.SetActive(false);
    }
}
