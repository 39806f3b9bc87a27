namespace WindingKeep.Workbench.Careers;

/// <summary>
/// Fights duels, which cost and pay what the server says. Only the winner is drawn by lot, with the odds that the command "duels" has
/// measured: playing two more games for each duel would take longer than the rest of the career.
/// </summary>
sealed class CareerDuels(OwnServer server, Habit habit, ulong seed)
{
    const int Minutes = 4, Waves = 6;

    readonly RandomSource luck = new(seed);
    int fought;

    UserInfo Account => server.Account;

    public int Won { get; private set; }
    public int Lost { get; private set; }

    /// <summary>Fights until there are no more tickets, or the player has had enough.</summary>
    public void Play()
    {
        if (Account.IsLockedEventMode(EventModeType.PVP)) return;
        if (Account.rewardTrophy!.choosenPack == 0) server.Ask(DuelRequests.ChooseTeam, new() { packIdx = luck.Next(Account.rewardTrophy.towerPacks.Length) });
        for (var duels = 0; duels < habit.Duels && server.Happen(Fight) is { } duel; duels++)
        {
            server.Now = server.Now.AddMinutes(Minutes);
            server.Ask(DuelRequests.LastDuel, new());
            server.Ask(DuelRequests.ClaimResult, new() { battleID = duel });
        }
        TakePrizes();
    }

    string? Fight(Visit visit)
    {
        if (DuelRules.WhyNotFight(visit) is not null) return null;
        var isWon = luck.Next(100) < Odds(visit.Account.pvpTrophy!.Trophy);
        if (isWon) Won++;
        else Lost++;
        var (mine, theirs) = DuelRecord.Build($"Duel {++fought}", DuelRules.Side(visit), Rivals.Choose(visit), visit.Random);
        DuelRules.Begin(visit, mine);
        visit.Town.OpenDuels.Remove(mine.id);
        DuelRules.End(visit, mine.id, isWon ? mine.GID : theirs.GID, Waves);
        return mine.id;
    }

    /// <summary>Returns how many per cent of his duels this player wins with so many trophies.</summary>
    int Odds(int trophies) => habit.DuelsWon[trophies switch { < 300 => 0, < 1400 => 1, _ => 2 }];

    void TakePrizes()
    {
        for (var step = 0; step < TrophyWay.Count; step++)
            if (Account.pvpTrophy!.highestTrophy >= ConfigManager.trophyConfig.listTrophyRequire[step] && TrophyWay.IsClaimed(Account.rewardTrophy, step) == false)
                server.Ask(TrophyRequests.ClaimStep, new() { index = step });
        foreach (var season in Account.lastSeasonPVP!.Where(static season => !season.isClaimEndReward).ToList())
            server.Ask(TrophyRequests.ClaimSeason, new() { seasonID = season.ID! });
    }
}
