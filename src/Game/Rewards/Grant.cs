namespace WindingKeep.Rewards;

/// <summary>
/// What an answer of the server has granted. The player sees it first; then, once, it comes into the account, at the latest before a
/// newer answer does. Until the last chest is closed the cards are counted here, because the answer already holds those of the chests
/// that are still to come.
/// </summary>
sealed class Grant
{
    readonly long player;
    readonly Dictionary<string, (int Level, long Cards)> cards = [];
    readonly List<(string Code, long Amount)> money = [];
    bool isMerged, isAwaited;

    public Grant(UserInfo? answer)
    {
        Answer = answer;
        if (GameClient.Instance is not { } client) return;
        client.TakeWhatIsHeldBack();
        client.AccountChanging += Merge;
        player = client.UInfo.GID;
        foreach (var card in client.UInfo.listTower ?? []) cards[card.codeName] = (card.towerCardLevel, card.currentTowerCards);
    }

    public UserInfo? Answer { get; }

    /// <summary>Level 0 for a tower that was not found yet.</summary>
    public (int Level, long Cards) Held(string tower) => cards.GetValueOrDefault(tower);

    /// <summary>Adds cards and answers what there was before.</summary>
    public (int Level, long Cards) Take(string tower, long count)
    {
        var before = Held(tower);
        cards[tower] = (Math.Max(1, before.Level), before.Cards + count);
        return before;
    }

    /// <summary>Is to fly to the bar, which doesn't count it before, however early it comes into the account.</summary>
    public void Await(string code, long amount)
    {
        if (amount > 0) money.Add((code, amount));
    }

    /// <summary>Now it flies, or nobody waits for it any more.</summary>
    public void LetGo()
    {
        if (!isAwaited) return;
        isAwaited = false;
        foreach (var (code, amount) in money) SpawnResourceController.Await(code, -amount);
    }

    /// <summary>Not into the account of somebody else who has signed in meanwhile.</summary>
    public void Merge()
    {
        if (isMerged) return;
        isMerged = true;
        if (GameClient.Instance is not { } client) return;
        client.AccountChanging -= Merge;
        if (client.UInfo.GID != player || Answer is null) return;
        client.UpdateUserInfo(Answer, updateTimeDif: false);
        isAwaited = true;
        foreach (var (code, amount) in money) SpawnResourceController.Await(code, amount);
    }
}
