namespace WindingKeep.Server;

/// <summary>The climb in which a player is compared with nine others: joining it, and the prize for the place at its end.</summary>
static class ClimbRules
{
    static LeoThapConfig Table => ConfigManager.leoThapConfig;

    public static JoinLeoThapResponse Look(Visit visit, GIDRequest request) => IsOpen(visit.Account) ? Show(visit, visit.Town.Climbs.Of(visit.Account.GID)) : Refuse();

    /// <summary>Joins an open climb, or begins one. A player stays in a climb until he has claimed its prize.</summary>
    public static JoinLeoThapResponse Join(Visit visit, GIDRequest request)
    {
        if (!IsOpen(visit.Account)) return Refuse();
        var (climbs, gid) = (visit.Town.Climbs, visit.Account.GID);
        var rank = visit.Wallet.leoThapData!.rankIndex;
        if (climbs.Of(gid) is null && climbs.Join(gid, rank, visit.Now) is null)
        {
            var climb = Design(visit.Now, rank);
            climb.users = [.. visit.Town.Residents.Company(climb).Select(static resident => $"{resident.GID}")];
            climbs.Begin(climb);
            climbs.Join(gid, rank, visit.Now);
        }
        NoteClimb(visit);
        return Show(visit, climbs.Of(gid));
    }

    static bool IsOpen(UserInfo account) => account.FindSideMode(BattleMode.LeoThap) is { canUnlock: true };

    static JoinLeoThapResponse Refuse() => Refusal.Of<JoinLeoThapResponse>("PopupTruongThanh_Locked");

    /// <summary>Climbs of one rank that begin on the same day are alike, so that players see before joining which boss waits at the top.</summary>
    static LeoThapGroup Design(DateTime now, int rank)
    {
        var chance = new RandomSource((ulong)now.Date.Ticks + (ulong)rank);
        var map = chance.Next(Table.mapRandom.Count);
        return new LeoThapGroup
        {
            rankIndex = rank,
            battleIndex = map,
            bossIndex = chance.Next(Table.mapRandom[map].listBossRandom.Count),
            mapVisualIndex = chance.Next(ConfigManager.GetRealChapterCount()),
            startTime = now,
            endTime = now.AddHours(Table.soGioDienRa),
        };
    }

    static JoinLeoThapResponse Show(Visit visit, LeoThapGroup? climb)
    {
        var rank = visit.Wallet.leoThapData!.rankIndex;
        var shown = climb ?? visit.Town.Climbs.Open(rank, visit.Now) ?? Design(visit.Now, rank);
        return new JoinLeoThapResponse
        {
            lisUsers = climb is null ? null : visit.Town.Ranking(climb, visit.Now),
            endTime = climb?.endTime ?? default,
            expireTime = climb?.endTime <= visit.Now,
            mapIndex = shown.battleIndex,
            bossIndex = shown.bossIndex,
            battleUInfor = visit.Player.Climb.Record,
            saveWaveInfor = visit.Player.Climb.Board,
            UInfo = visit.Parts("gamer"),
        };
    }

    /// <summary>
    /// Copies into the account what the server knows of the player's climb, so that the game shows a climb that is over, or a battle that
    /// waits, without asking for it.
    /// </summary>
    public static void NoteClimb(Visit visit)
    {
        var known = visit.Wallet.leoThapData!;
        var climb = visit.Town.Climbs.Of(visit.Account.GID);
        var (group, isOver, battle) = (climb?.ID ?? "", climb?.endTime <= visit.Now, visit.Player.Climb.Record?.id);
        if (known.currentLeoThapGroup == group && known.isExpire == isOver && known.currentBattleID == battle) return;
        (known.currentLeoThapGroup, known.isExpire, known.currentBattleID, visit.HasTurned) = (group, isOver, battle, true);
    }

    /// <summary>Pays the prize of a climb that is over. The first places go up a rank, the last ones go down.</summary>
    public static ClaimRewardResponse ClaimPrize(Visit visit, GIDRequest request)
    {
        var gid = visit.Account.GID;
        if (visit.Town.Climbs.Of(gid) is not { } climb || climb.endTime > visit.Now) return Refusal.Of<ClaimRewardResponse>("InvalidRequest", ERROR_CODE.INVALID_REQUEST);
        var place = PlaceOf(gid, visit.Town.Ranking(climb, visit.Now));
        visit.Player.ClimbPlace = place;
        visit.Town.Climbs.Leave(gid, climb);
        visit.Wallet.leoThapData!.rankIndex = Math.Clamp(climb.rankIndex + Change(place), 0, Table.totalRank - 1);
        NoteClimb(visit);
        return new ClaimRewardResponse { rewards = Open(Rewards.Give(visit, Table.rewards[climb.rankIndex].rewards[place])) };
    }

    /// <summary>The player's place in the latest climb that is over, from 0. Null when there was none.</summary>
    public static int? LastPlace(Visit visit) =>
        visit.Town.Climbs.Of(visit.Account.GID) is { } climb && climb.endTime <= visit.Now
            ? PlaceOf(visit.Account.GID, visit.Town.Ranking(climb, visit.Now)) : visit.Player.ClimbPlace;

    /// <summary>The player's place from 0. One who never fought a battle is last, however few players there were.</summary>
    static int PlaceOf(long gid, List<UserLeoThapData> ranking)
    {
        var place = ranking.FindIndex(one => one.GID == gid);
        return ranking[place] is { numWaveCleard: < 0, dmgInFinalWave: 0 } ? Table.maxPlayersInGroups - 1 : place;
    }

    static int Change(int place) => place < Table.numPlayerChangeRank[0] ? 1 : place >= Table.maxPlayersInGroups - Table.numPlayerChangeRank[1] ? -1 : 0;

    /// <summary>Puts the contents of the chests beside the other rewards, because the game doesn't show these chests being opened.</summary>
    static GeneralReward Open(GeneralReward prize)
    {
        var all = new GeneralReward();
        foreach (var (code, count) in prize.ShortenToRewardChung()) all.AddReward(code, count);
        return all;
    }
}
