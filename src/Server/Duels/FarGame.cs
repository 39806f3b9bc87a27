namespace WindingKeep.Server;

/// <summary>A game that is connected over the network.</summary>
/// <param name="hangUp">Closes the connection.</param>
sealed class FarGame(ISingleClientProxy line, Action hangUp) : IPvPClient
{
    /// <summary>
    /// The connection is closed when more messages than this wait to be sent, because they fill the memory. An honest game keeps hardly any
    /// waiting.
    /// </summary>
    const int MostWaiting = 100;

    int waiting;

    /// <summary>
    /// Sends a message without waiting for it. Messages keep their order. A game that misses some gets them again when it reconnects.
    /// </summary>
    void Say(string name, params object?[] words)
    {
        if (Interlocked.Increment(ref waiting) > MostWaiting) hangUp();
        line.SendCoreAsync(name, words).ContinueWith(said =>
        {
            _ = said.Exception;
            Interlocked.Decrement(ref waiting);
        }, TaskContinuationOptions.ExecuteSynchronously);
    }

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
