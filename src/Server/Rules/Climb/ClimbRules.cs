namespace WindingKeep.Server;

/// <summary>The climb in which a player is compared with nine others: joining it, and what the place at its end is worth.</summary>
static class ClimbRules
{
    static LeoThapConfig Table => ConfigManager.leoThapConfig;

    public static JoinLeoThapResponse Look(Visit visit, GIDRequest request) => IsOpen(visit.Account) ? Show(visit, visit.Town.Climbs.Of(visit.Account.GID)) : Refuse();

    /// <summary>Whoever takes part in a climb stays in it until its prize is claimed.</summary>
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

    /// <summary>Climbs of a rank that begin on the same day are alike, so that one can see before joining who waits on top.</summary>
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

    /// <summary>The account says what the server keeps, so that a climb that is over, or a battle that waits, shows without being asked for.</summary>
    public static void NoteClimb(Visit visit)
    {
        var known = visit.Wallet.leoThapData!;
        var climb = visit.Town.Climbs.Of(visit.Account.GID);
        var (group, isOver, battle) = (climb?.ID ?? "", climb?.endTime <= visit.Now, visit.Player.Climb.Record?.id);
        if (known.currentLeoThapGroup == group && known.isExpire == isOver && known.currentBattleID == battle) return;
        (known.currentLeoThapGroup, known.isExpire, known.currentBattleID, visit.HasTurned) = (group, isOver, battle, true);
    }

    /// <summary>The first ones climb a rank, the last ones lose one.</summary>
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

    /// <summary>In the last climb that is over, from 0.</summary>
    public static int? LastPlace(Visit visit) =>
        visit.Town.Climbs.Of(visit.Account.GID) is { } climb && climb.endTime <= visit.Now
            ? PlaceOf(visit.Account.GID, visit.Town.Ranking(climb, visit.Now)) : visit.Player.ClimbPlace;

    /// <summary>From 0. Whoever never climbed is the last, however few there were.</summary>
    static int PlaceOf(long gid, List<UserLeoThapData> ranking)
    {
        var place = ranking.FindIndex(one => one.GID == gid);
        return ranking[place] is { numWaveCleard: < 0, dmgInFinalWave: 0 } ? Table.maxPlayersInGroups - 1 : place;
    }

    static int Change(int place) => place < Table.numPlayerChangeRank[0] ? 1 : place >= Table.maxPlayersInGroups - Table.numPlayerChangeRank[1] ? -1 : 0;

    /// <summary>What was in the chests lies beside them: nobody opens them one by one here.</summary>
    static GeneralReward Open(GeneralReward prize)
    {
        var all = new GeneralReward();
        foreach (var (code, count) in prize.ShortenToRewardChung()) all.AddReward(code, count);
        return all;
    }
}
