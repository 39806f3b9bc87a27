namespace WindingKeep.Network;

/// <summary>
/// The player's side of the game server, with the copy of the account that the server sent last. How answers are taken is in
/// <c>.Answers.cs</c>, coming and going in <c>.Visit.cs</c>; the other parts hold what can be asked.
/// </summary>
public sealed partial class GameClient : HTTPClient
{
    public UserInfo UInfo
    {
        get => UserInfo.Current;
        set => UserInfo.Current = value;
    }
    public TypeBattleData typeBattleData { get; set; }

    protected override void OnFirstWake()
    {
        Object.Persistent = true;
        World.BackgroundChanged += OnBackgroundChanged;
    }

    public void ChangeCurrentChapter(int chapter) => UInfo.currentChapter = chapter;

    public void ChangeCurrentHardmode(int hardMode) => UInfo.currentHardMode = hardMode;
}
