namespace WindingKeep.Server;

/// <summary>A game that is connected over the network.</summary>
/// <param name="hangUp">Closes the connection.</param>
sealed class FarGame(ISingleClientProxy line, Action hangUp) : IPvPClient
{
    /// <summary>
    /// In bytes. The connection is closed when the messages that wait to be sent take more memory than this. An honest game keeps hardly any
    /// waiting. An opponent can't cause as much (<see cref="FairPlay"/>), so nobody can cut off a slow player.
    /// </summary>
    const int MostWaiting = 1 << 22;

    int waiting;

    /// <summary>
    /// Sends a message without waiting for it. Messages keep their order. A game that misses some gets them again when it reconnects.
    /// </summary>
    void Say(string name, params object?[] words)
    {
        var size = Footprint.Message + words.Sum(SizeOf);
        if (Interlocked.Add(ref waiting, size) > MostWaiting) hangUp();
        line.SendCoreAsync(name, words).ContinueWith(said =>
        {
            _ = said.Exception;
            Interlocked.Add(ref waiting, -size);
        }, TaskContinuationOptions.ExecuteSynchronously);
    }

    static int SizeOf(object? word) => word switch
    {
        string text => Footprint.Of(text),
        PvPAction action => Footprint.Of(action),
        PvPAction[] actions => Footprint.Of(actions),
        _ => 0,
    };

    public void OnBattleStarted(string record) => Say(nameof(OnBattleStarted), record);
    public void OnContinueBattle(string battle, string error) => Say(nameof(OnContinueBattle), battle, error);
    public void OnSyncTowersOnBoard(string battle, int n, PvPAction[] actions) => Say(nameof(OnSyncTowersOnBoard), battle, n, actions);
    public void OnUserDisconnected(long gid) => Say(nameof(OnUserDisconnected), gid);
    public void OnUserSendAction(string battle, PvPAction action) => Say(nameof(OnUserSendAction), battle, action);
    public void OnUserSendPackAction(string battle, int n, PvPAction[] actions) => Say(nameof(OnUserSendPackAction), battle, n, actions);
    public void OnEndBattle(string battle) => Say(nameof(OnEndBattle), battle);
    public void OnFindMatchError(string text) => Say(nameof(OnFindMatchError), text);
    public void OnHaveExistedBattle(string record) => Say(nameof(OnHaveExistedBattle), record);
    public void OnTokenInvalid() => Say(nameof(OnTokenInvalid));
    public void OnQueueMatchMaking() => Say(nameof(OnQueueMatchMaking));
    public void BattleNotExisted(string battle) => Say(nameof(BattleNotExisted), battle);
    public void BattleStartSpawnInWave(string battle, int wave, float time) => Say(nameof(BattleStartSpawnInWave), battle, wave, time);
    public void BattleStartChooseTower(string battle, int wave, float time) => Say(nameof(BattleStartChooseTower), battle, wave, time);
    public void OnRequestError(string text) => Say(nameof(OnRequestError), text);
    public void OnQuaThoiGianChooseTower(string battle) => Say(nameof(OnQuaThoiGianChooseTower), battle);
    public void NotEnoughPvPTicket() => Say(nameof(NotEnoughPvPTicket));
}
