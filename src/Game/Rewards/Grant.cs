namespace WindingKeep.Rewards;

/// <summary>
/// The account that came with a reward. The game shows the reward first and then takes the account over, once, and at the latest
/// before a newer answer. Until then this class counts the player's cards itself, because the answer already includes those from
/// chests that are still closed.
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

    /// <summary>The player's level and cards of a tower. Level 0 means that the tower hasn't been found yet.</summary>
    public (int Level, long Cards) Held(string tower) => cards.GetValueOrDefault(tower);

    /// <summary>Adds cards of a tower. Returns the level and cards before.</summary>
    public (int Level, long Cards) Take(string tower, long count)
    {
        var before = Held(tower);
        cards[tower] = (Math.Max(1, before.Level), before.Cards + count);
        return before;
    }

    /// <summary>Keeps money out of the counters until it has flown to the bar, even if the account is taken over earlier.</summary>
    public void Await(string code, long amount)
    {
        if (amount > 0) money.Add((code, amount));
    }

    /// <summary>Lets the counters include the money, because it flies now or won't be shown at all.</summary>
    public void LetGo()
    {
        if (!isAwaited) return;
        isAwaited = false;
        foreach (var (code, amount) in money) SpawnResourceController.Await(code, -amount);
    }

    /// <summary>Takes over the account, once. Does nothing when another player has signed in meanwhile.</summary>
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
