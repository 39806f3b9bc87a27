namespace WindingKeep.Updates;

/// <summary>
/// Brings the tables up to date before the sign-in: asks the server which ones it uses, downloads and loads them. After any
/// failure the built-in tables are used.
/// </summary>
public sealed class LoaderBundleManager : SingletonMono<LoaderBundleManager>
{
    const string LastAnswer = "AssetBundleConfigURL";
    const float Patience = 0.4f;

    public static LoaderBundleManager? instance => Instance;

    /// <summary>0 until tables are loaded, then 1 for the right ones, or -1 when built-in ones had to take their place.</summary>
    public int IsLoaded { get; private set; }

    /// <summary>True when the server no longer accepts a game this old. No tables are loaded then.</summary>
    public bool IsGameTooOld { get; private set; }

    protected override void OnFirstWake() => Object.Persistent = true;

    /// <summary>Returns a routine that ends when the tables are loaded.</summary>
    public Routine? LoadBundlesConfig()
    {
        StopAllRoutines();
        IsGameTooOld = false;
        return StartRoutine(Load());
    }

    IEnumerator<Wait> Load()
    {
        var client = GameClient.Instance!;
        var (isOver, answer) = (false, default(AssetBundleConfigResponse));
        client.RequestAssetBundlesInfo(found => (isOver, answer) = (true, found), isAnswered =>
        {
            TrackingEvent.LogLoginEvent("FAILED_ASSETBUNDLE_CONFIG");
            (isOver, answer) = (true, isAnswered ? null : Remembered());
        });
        yield return Wait.Until(() => isOver);
        if (answer is null)
        {
            UseBuiltIn(client);
            yield break;
        }

        client.SubmitVer = answer.submitVer;
        var offer = TablesOffer.Read(answer.data);
        if (TarvikGameVersion.GameVersion < answer.version)
        {
            IsGameTooOld = true;
            client.ShowGameVersionUpdadePopup(offer?.Store ?? "");
            yield break;
        }
        if (offer?.FileFor(GameClient.platform, TarvikGameVersion.GameVersion) is not { } file)
        {
            World.Log.Error("Cant parse Bundle Config Data");
            UseBuiltIn(client, -1);
            yield break;
        }
        World.Settings.Set(LastAnswer, Json.Write(answer));
        client.configVersion = file.Name;
        yield return Wait.For(StartRoutine(DownloadAssetBundle(file)));
    }

    IEnumerator<Wait> DownloadAssetBundle(TablesFile file)
    {
        var store = new TablesStore(AccountEntrance.Of(World).TablesFolder);
        var getting = Task.Run(() => store.DownloadAndCache(file));
        var notice = Delay.Real(this, Patience, static () => PopupDownloadingAB.Create(null));
        yield return Wait.Until(() => getting.IsCompleted);
        notice.Cancel();
        PopupDownloadingAB.Instance?.OnCloseBtnClick(false);
        if (getting.IsCompletedSuccessfully) IsLoaded = getting.Result.Use() ? 1 : -1;
        else
        {
            World.Log.Warning($"The tables {file.Name} could not be had: {getting.Exception?.GetBaseException().Message ?? "it took too long"}");
            ConfigManager.LoadConfigs_Client();
            IsLoaded = -1;
        }
        TrackingEvent.LogLoginEvent("LOADED_GAME_CONFIG");
        TrackingEvent.LogLoginEvent(IsLoaded == 1 ? "LOAD_CONFIG_BUNDLE_SUCCESS" : "LOAD_CONFIG_BUNDLE_FAILED");
    }

    void UseBuiltIn(GameClient client, int result = 1)
    {
        ConfigManager.LoadConfigs_Client();
        IsLoaded = result;
        client.configVersion = ConfigManager.GetBuiltInVersion(GameClient.platform);
        TrackingEvent.LogLoginEvent("LOADED_GAME_CONFIG_FROM_CLIENT");
    }

    /// <summary>Returns the server's last answer, by which the tables that were kept can be found. Null if there is none.</summary>
    AssetBundleConfigResponse? Remembered()
    {
        try
        {
            return Json.Read<AssetBundleConfigResponse>(World.Settings.GetString(LastAnswer));
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
