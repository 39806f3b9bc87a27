namespace WindingKeep.Server;

/// <summary>What a duel costs and pays. Trophies are booked when it ends, even if the player never claims the rest.</summary>
static class DuelRules
{
    const string Ticket = "NotEnoughPvPTicket";

    /// <summary>
    /// Per cent of what the furthest chapter pays. A loser is paid for each wave, so that it doesn't pay to lose quickly on purpose.
    /// </summary>
    static int Share(PvpResult result, int waves) => result switch { PvpResult.WIN => 50, PvpResult.DRAW => 30, _ => 3 * waves };

    static long Tickets(Visit visit) => visit.Account.GetVPQuantity(ConfigManager.pvpConfig.TicketName);

    /// <summary>Returns the name of a text that says why the player can't fight now, or null when he can.</summary>
    public static string? WhyNotFight(Visit visit)
    {
        var (road, season) = (visit.Account.rewardTrophy!, visit.Account.pvpTrophy!);
        if (season.GetTimeLockSeason() <= visit.Now) return "overTimeToPlayPvP";
        if (visit.Player.Duel is { getReward: false }) return "LastPvpBattleNotGetResult";
        if (Team(road) is null) return "PopupSelectHeroPvP_Title";
        return Tickets(visit) > 0 ? null : Ticket;
    }

    public static bool IsAboutTickets(string refusal) => refusal == Ticket;

    static TowerPack? Team(RewardTrophyData road) => road.towerPacks.ElementAtOrDefault(road.choosenPack - 1);

    public static DuelRecord.Side Side(Visit visit)
    {
        var (account, trophies) = (visit.Account, visit.Account.pvpTrophy!);
        var card = new PvPTrophy { GID = account.GID, Trophy = trophies.Trophy, Name = account.gamer!.displayName ?? "", Avatar = account.gamer.avatar };
        return new(card, Team(account.rewardTrophy!) ?? account.rewardTrophy!.towerPacks[0]);
    }

    public static void Begin(Visit visit, PvPBattleUInfor battle)
    {
        Payment.Take(visit.Account, ConfigManager.pvpConfig.TicketName, 1);
        visit.Player.Duel = new PvPBattleUInfor
        {
            id = battle.id, pvpBattleID = battle.pvpBattleID, GID = battle.GID, date = visit.Now, myTeam = battle.myTeam, enemyTeam = battle.enemyTeam, result = PvpResult.NOT_END,
        };
        visit.Account.rewardTrophy!.lastPVPBattle = battle.id;
        visit.Town.OpenDuels.Add(battle.id);
    }

    /// <param name="winner">The winner's id, 0 for a draw.</param>
    /// <param name="waves">How many waves were begun until the end.</param>
    public static void End(Visit visit, string id, long winner, int waves)
    {
        if (visit.Player.Duel is not { result: PvpResult.NOT_END } duel || duel.id != id) return;
        duel.result = winner == 0 ? PvpResult.DRAW : winner == duel.GID ? PvpResult.WIN : PvpResult.LOSE;
        var (rules, mine, theirs) = (ConfigManager.pvpConfig, duel.myTeam!.Trophy, duel.enemyTeam!.Trophy);
        duel.trophy = duel.result switch
        {
            PvpResult.WIN => rules.GetRewardTrophyMatch(mine, theirs),
            PvpResult.LOSE => -Math.Min(visit.Account.pvpTrophy!.Trophy, rules.GetRewardTrophyMatch(theirs, mine) / (mine < DuelRecord.BeginnersTrophies ? 2 : 1)),
            _ => 0,
        };
        if (duel.result == PvpResult.WIN) duel.adsTrophy = rules.watchAdsMinTrophy + visit.Random.Next(rules.watchAdsMaxTrophy - rules.watchAdsMinTrophy + 1);
        var chapter = ConfigManager.chapterConfigs.Find(visit.Account.GetHighestChapter())!;
        duel.reward = Rewards.Part(visit, ForTeam(visit, chapter.rewardPlayChapter[0]), (int)(Share(duel.result, waves) * rules.HesoRewardPVPBattle), 100);
        Trophies.Book(visit.Player, duel.trophy);
    }

    /// <summary>Gives the experience to the towers of the team that the player owns. If he owns none of them, the usual reward stays.</summary>
    static GeneralReward ForTeam(Visit visit, GeneralReward usual)
    {
        var team = Side(visit).Team.towerNames.Where(tower => visit.Account.FindTower(tower) is { towerCardLevel: > 0 }).ToList();
        if (team.Count == 0) return usual;
        var reward = new GeneralReward(usual);
        if (reward.Remove(RewardChung.DeckMastery, out var experience))
            foreach (var tower in team) reward[RewardChung.MasteryPrefix + tower] = experience;
        return reward;
    }

    /// <summary>Ends a duel that was cut off by the end of the server. Nobody has won, and the player gets the ticket back.</summary>
    public static void EndLostDuel(Visit visit)
    {
        if (visit.Player.Duel is not { result: PvpResult.NOT_END } duel || visit.Town.OpenDuels.Contains(duel.id)) return;
        duel.result = PvpResult.NOT_RECORD;
        Rewards.Credit(visit.Account, ConfigManager.pvpConfig.TicketName, 1);
        visit.HasTurned = true;
    }

    /// <summary>Shows the player's latest duel as long as its reward isn't claimed.</summary>
    public static GetPVPBattleResultResponse LookBack(Visit visit, GIDRequest request)
    {
        EndLostDuel(visit);
        var answer = new GetPVPBattleResultResponse { UInfo = visit.Parts("trophy", "vptt") };
        if (visit.Player.Duel is { getReward: false } duel)
            (answer.pvpBattleUInfor, answer.result) = (duel, new() { Result = duel.result, trophy = duel.trophy, reward = duel.reward });
        return answer;
    }

    public static ClaimPvpBattleResponse Claim(Visit visit, ClaimPvpBattleRequest request)
    {
        EndLostDuel(visit);
        if (visit.Player.Duel is not { } duel || duel.id != request.battleID) return Refusal.Of<ClaimPvpBattleResponse>("InvalidRequest");
        if (duel.getReward) return Refusal.Of<ClaimPvpBattleResponse>("Claimed");
        if (duel.result == PvpResult.NOT_END) return Refusal.Of<ClaimPvpBattleResponse>("PopupPVPResult_NotFinished");
        (duel.getReward, visit.Account.rewardTrophy!.lastPVPBattle) = (true, "");
        if (request.watchAds) Trophies.Book(visit.Player, duel.adsTrophy);
        return new() { Reward = duel.reward is { } reward ? Rewards.Give(visit, reward) : null, UInfo = visit.Parts("trophy") };
    }

    public static UserInfoResponse ChooseTeam(Visit visit, RequestChoosePvPHero request)
    {
        var road = visit.Account.rewardTrophy!;
        if (request.packIdx < 0 || request.packIdx >= road.towerPacks.Length) return Refusal.Of<UserInfoResponse>("InvalidRequest");
        road.choosenPack = request.packIdx + 1;
        return new();
    }

    /// <summary>
    /// Saves nothing, because a duel can't be continued from a board: the opponent has gone on. Succeeds while the player's duel is
    /// running, and tells the game so.
    /// </summary>
    public static UserInfoResponse SaveWave(Visit visit, EndWaveRequest request) =>
        visit.Player.Duel is { result: PvpResult.NOT_END } duel && duel.id == request.battleID ? new() : Refusal.Of<UserInfoResponse>("", ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED);
}
