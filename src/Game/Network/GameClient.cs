namespace WindingKeep.Network;

/// <summary>
/// The client of the game server, with the copy of the account that the server sent last. <c>.Answers.cs</c> handles the answers,
/// <c>.Login.cs</c> signs in and fetches the account, <c>.Visit.cs</c> logs out and notices a lost server. The requests of each
/// feature are in its <c>Calls</c>.
/// </summary>
public sealed partial class GameClient : HTTPClient
{
    public UserInfo UInfo
    {
        get => UserInfo.Current;
        set => UserInfo.Current = value;
    }
    public TypeBattleData typeBattleData { get; set; }

    /// <summary>The platform under whose name the server keeps the tables for this game.</summary>
    public const string platform = "android";

    /// <summary>The version of the tables that the server uses.</summary>
    public string configVersion { get; set; } = "";

    /// <summary>The version of the game that isn't public yet, as named by the server.</summary>
    public int SubmitVer { get; set; }

    public RequestQueue requestQueue { get; } = new();

    /// <summary>True from the opening of the main screen until the log-out.</summary>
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
