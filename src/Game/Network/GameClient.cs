namespace WindingKeep.Network;

/// <summary>The player's side of the game server, with the copy of the account that the server sent last.</summary>
public sealed partial class GameClient : Single<GameClient>
{
    public UserInfo UInfo { get; set; } = new();
    public TypeBattleData typeBattleData { get; set; }

    protected override void OnFirstWake() => Object.Persistent = true;

    public void ChangeCurrentChapter(int chapter) => UInfo.currentChapter = chapter;

    public void ChangeCurrentHardmode(int hardMode) => UInfo.currentHardMode = hardMode;
}
