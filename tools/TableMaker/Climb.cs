namespace WindingKeep.TableMaker;

/// <summary>The table of the tower climb.</summary>
static class Climb
{
    const int Waves = 17, Ranks = 9;

    static readonly int[] gemsByPlace = [60, 45, 35, 25, 25, 15, 15, 10, 10, 10];

    static readonly (string Name, float Full)[] stats = [("ATK", 10), ("SPEED", 10), ("RANGE", 20), ("CRITRATE", 10), ("CRITDMG", 60)];

    public static LeoThapConfig Table => new()
    {
        soGioDienRa = 72, maxPlayersInGroups = 10, lockJoinTime = 60, lockPlayTime = 1, numGemPlays = 1, gemToBuyPlays = [50],
        totalRank = Ranks, numPlayerChangeRank = [3, 3],
        rewards = [.. Enumerable.Range(0, Ranks).Select(rank => new RewardRankLeoThap { rewards = [.. gemsByPlace.Select((gems, place) => Reward(gems, place, rank))] })],
        battleRewards = Chapters.Bag(("Gold", -6)),
        buffsPassive = Buffs(),
        mapRandom =
        [
            Map(3, "NormalBot/BeetleBot/ImpBot", "BlobBot/ImpBot/FireCat", "FireCat/MiniBoss/BlobBot"),
            Map(6, "NormalBot/BotYeti/ImpBot", "BotYeti/Anine/ImpBot", "BotYeti/Anine/MiniBoss"),
            Map(8, "NormalBot/BeetleBot/ImpBot", "ManaShieldV2/MiniBoss/WingBot", "MiniBoss/ManaShieldV2/BeetleBot"),
        ],
        // The enemies get stronger with each rank as fast as the players' towers do, so that the climb stays hard.
        hpRaitoRank = [5, 11, 19, 27, 35, 44, 55, 68, 84],
    };

    static GeneralReward Reward(int gems, int place, int rank)
    {
        var bag = Chapters.Bag(("Gem", (long)(gems * (1 + .25 * rank))));
        if (place < 3) bag.AddReward("Chest_Epic", 1);
        return bag;
    }

    static List<BuffStat> Buffs()
    {
        var buffs = stats.Select(s => Buff(s.Name, 10, s.Full, 0)).ToList();
        foreach (var up in stats)
            foreach (var down in stats)
                if (up != down) buffs.Add(Buff($"{up.Name}_{down.Name}", 2, up.Full * .7f, down.Full * .3f));
        buffs.AddRange([Buff("SILVER", 6, 15, 0), Buff("SLATE", 6, 24, 0), Buff("GOLDITEM", 6, 1, 0), Buff("STAR", 6, 1, 0), Buff("UPRANDOMHERO", 6, 2, 0)]);
        return buffs;
    }

    static BuffStat Buff(string name, float rate, float first, float second) =>
        new() { Type = Enum.Parse<BuffType>(name), MaxCount = 99, RandomRate = rate, Param1 = MathF.Round(first, 2), Param2 = MathF.Round(second, 2) };

    static LeoThapMap Map(int chapterBoard, params string[] bands)
    {
        var board = Boards.Chapter(chapterBoard - 1);
        var waves = new Waves { Count = Waves, Bands = bands, Bosses = [WaveController.BossRandom], Rise = 1.7 }.Make();
        var goblin = Enemies.Find("GreedyGoblinLeoThap");
        waves[^1].botGateInfors = [new BotGateInfor(goblin.Code, BLOCKTYPE.GATE1, 1, (float)(TableMaker.Waves.Hp(Waves) * goblin.Hp), (float)(1.2 * goblin.Speed), 2, 1, 0, 0, 0)];
        // All enemies come from the first gate. Another open gate would only make the player wait for some there.
        List<BoardInfor> cells = [.. board.boardInfors.Where(static b => b.type is not (BLOCKTYPE.GATE2 or BLOCKTYPE.GATE3))];
        return new LeoThapMap { size = board.size, boardInfors = cells, listBossRandom = ["Medusa", "Bull", "Witch", "Mabu"], waveInfors = waves, eventTier = 1 };
    }
}
