namespace WindingKeep.Network;

/// <summary>
/// The player's side of the game server, with the copy of the account that the server sent last. How answers are taken is in
/// <c>.Answers.cs</c>, coming and going in <c>.Visit.cs</c>; what can be asked stands in the <c>Calls</c> of each feature.
/// </summary>
public sealed partial class GameClient : HTTPClient
{
    public UserInfo UInfo
    {
        get => UserInfo.Current;
        set => UserInfo.Current = value;
    }
    public TypeBattleData typeBattleData { get; set; }

    /// <summary>Under this name the server keeps tables for this game.</summary>
    public const string platform = "android";

    /// <summary>The version of the tables that the server named.</summary>
    public string configVersion { get; set; } = "";

    /// <summary>The version of the game that is not public yet.</summary>
    public int SubmitVer { get; set; }

    public RequestQueue requestQueue { get; } = new();

    /// <summary>From the open main screen until the log-out.</summary>
    public bool isLoginSuccessfully { get; internal set; }

    public bool IsSubmitVersion() => TarvikGameVersion.GameVersion == SubmitVer;

    public string GetConfigVersionString() => configVersion.Split('.')[0];

    public string GetDisplayVersionString() => $"{TarvikGameVersion.GetGameVersionString()}.b{TarvikGameVersion.GameVersion} - cfg.{GetConfigVersionString()}";

    protected override void OnFirstWake()
    {
        Object.Persistent = true;
        World.BackgroundChanged += OnBackgroundChanged;
    }

    public void ChangeCurrentChapter(int chapter) => UInfo.currentChapter = chapter;

    public void ChangeCurrentHardmode(int hardMode) => UInfo.currentHardMode = hardMode;
}
