namespace WindingKeep.Workbench;

/// <summary>Two games without windows and the hall between them, which go on frame by frame in step. The same seed gives the same duel.</summary>
sealed class DuelPair : IDisposable
{
    public const long First = 1001, Second = 1002;
    const double Frame = 1.0 / 60, OnItsWay = 1;
    /// <summary>How far an enemy may stand from its place on the other player's board, in cells. Its place is told only now and then.</summary>
    const float MostAside = 1;

    readonly Dictionary<string, double> differences = [];

    /// <param name="hasAllEnemies">True when every kind of enemy comes once, instead of the usual ones.</param>
    public DuelPair(string one = "decent", string other = "greedy", ulong seed = 1, float power = 1, int trophies = 0, bool hasAllEnemies = false)
    {
        One = new RivalGame(new World(seed, GameContent.Shared), Hall, First, one, seed);
        Other = new RivalGame(new World(seed + 100, GameContent.Shared), Hall, Second, other, seed + 100);
        Hall.Ended += (duel, winner) => (IsOver, Winner) = (true, winner?.GID ?? 0);
        using var scope = One.World.Enter();
        var teams = ConfigManager.modPhuConfig.towerMods.beginers[0].towerPacks;
        var (first, second) = DuelRecord.Build("duel", Side(First, teams[0], 1), Side(Second, teams[1], power), new RandomSource(seed));
        if (hasAllEnemies) foreach (var record in new[] { first, second }) Parade(record.allWaveInfor!.waveInfors);
        Duel = Hall.Begin((first, One.Client), (second, Other.Client));

        DuelRecord.Side Side(long gid, TowerPack team, float power) =>
            new(new PvPTrophy { GID = gid, Trophy = trophies, Name = $"Player {gid}" }, ConfigManager.pvpConfig.Even(team), power);
    }

    static void Parade(List<WaveInfor> waves)
    {
        var kinds = ConfigManager.botConfigs.botConfigs;
        for (var wave = 0; wave < waves.Count; wave++)
            waves[wave].botGateInfors = [.. kinds.Where((_, i) => i % waves.Count == wave)
                .Select(kind => new BotGateInfor { codeName = kind.codeName, num = 1, maxhp = 50 * (wave + 1), speed = 0.8f, delayBetweenBot = 1 })];
    }

    public DuelHall Hall { get; } = new();
    public Duel Duel { get; }
    public RivalGame One { get; }
    public RivalGame Other { get; }
    public bool IsOver { get; private set; }
    /// <summary>The winner's id, 0 for a draw.</summary>
    public long Winner { get; private set; }
    public double Time { get; private set; }
    public bool AreFighting => One.Duel.gameState == PVPSTATE.INWAVE && Other.Duel.gameState == PVPSTATE.INWAVE;

    public void Step()
    {
        One.Frame(Frame);
        Other.Frame(Frame);
        Hall.Advance(Frame);
        Time += Frame;
    }

    public bool RunUntil(Func<bool> isReached, double seconds = 1200)
    {
        for (var end = Time + seconds; Time < end && !isReached(); ) Step();
        return isReached();
    }

    /// <summary>Returns what one game has shown wrongly for longer than a message takes. Has to be called after every step.</summary>
    public IEnumerable<string> LastingDifferences()
    {
        var now = AreFighting ? Differences(One, Other).Concat(Differences(Other, One)).Concat(EnemyDifferences(One, Other)).Concat(EnemyDifferences(Other, One)).ToHashSet() : [];
        foreach (var mended in differences.Keys.Except(now).ToList()) differences.Remove(mended);
        foreach (var difference in now) differences.TryAdd(difference, Time);
        return differences.Where(known => Time - known.Value > OnItsWay).Select(static known => known.Key);
    }

    /// <summary>Returns the towers on a player's own board that the other game shows differently.</summary>
    public static IEnumerable<string> Differences(RivalGame own, RivalGame seen)
    {
        var (mine, shown) = (own.Duel.mainfield, seen.Duel.pvpTeam2Field);
        for (var i = 0; i < mine.blocks.Count; i++)
            if (Describe(mine.blocks[i]._towerController) is var real && Describe(shown.blocks[i]._towerController) is var mirrored && real != mirrored)
                yield return $"{mine.blocks[i].postion}: {real} is shown as {mirrored}";
    }

    /// <summary>
    /// Returns the enemies that the other game shows differently. Some always differ for a moment, because news of them is on its way.
    /// </summary>
    static IEnumerable<string> EnemyDifferences(RivalGame own, RivalGame seen)
    {
        var (mine, shown) = (own.Duel.mainfield, seen.Duel.pvpTeam2Field);
        foreach (var bot in mine.listBots)
            if (!bot.IsDie && !IsShown(bot, shown.GetBotByID(bot.ID))) yield return $"{bot.ID} {bot.codeName} is shown otherwise";
        foreach (var bot in shown.listBots)
            if (!bot.IsDie && mine.GetBotByID(bot.ID)?.codeName != bot.codeName) yield return $"{bot.ID} {bot.codeName} is shown and isn't there";
    }

    static bool IsShown(BotController bot, BotController? mirrored) =>
        mirrored is not null && (bot.codeName, bot.isStun) == (mirrored.codeName, mirrored.isStun) && Vector3.Distance(PlaceOf(bot), PlaceOf(mirrored)) < MostAside;

    static Vector3 PlaceOf(BotController bot) => bot.battlefield.GetLocalPosFromWorldPos(bot.Position);

    static string Describe(TowerController? tower) => tower is null ? "-" : $"{tower.ID} {tower._infor.codeName}{(int)tower._level}+{tower._itemController.items.Count}";

    public void Dispose()
    {
        One.Dispose();
        Other.Dispose();
    }
}
