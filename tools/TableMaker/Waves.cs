namespace WindingKeep.TableMaker;

/// <summary>Makes all waves of a battle from a few numbers.</summary>
sealed class Waves
{
    /// <summary>
    /// How much stronger the last enemy of a group is than its first one in the last wave, as a factor. The group as a whole gets no
    /// stronger by that. So a defence that is a little too weak costs a heart, and not all of them.
    /// </summary>
    public double Spread { get; init; } = 1;
    /// <summary>The largest factor between two neighbours in a group. Without it the last of three giants would be as strong as a boss.</summary>
    public double MostGrowth { get; init; } = 1.5;

    /// <summary>
    /// Factor on the health of the first enemies from a newly opened gate, where nobody has towers yet, and how much it grows with each
    /// wave.
    /// </summary>
    const double OutOfNewGate = .3, StrongerPerWave = .1;

    /// <summary>
    /// Factors on the speed of enemies and on the seconds between two of them. Enemies that hurry come closer to the castle before they fall,
    /// and a wave is over sooner.
    /// </summary>
    public double Haste { get; init; } = 1;
    public double Gap { get; init; } = 1;
    const double Fastest = 3;

    /// <summary>
    /// The waves that a giant leads, and how many times the health of an ordinary enemy he has. He comes near the castle, but costs only one
    /// heart when he reaches it, where a crowd as strong as he would cost all of them.
    /// </summary>
    public (int Wave, double Hp)[] Giants { get; init; } = [];
    const string Giant = "MiniBoss";
    /// <summary>The share of the usual crowd that follows a giant.</summary>
    const double BehindGiant = .5;

    public required int Count { get; init; }
    public double Crowd { get; init; } = 1;
    /// <summary>
    /// Each entry names the three kinds of enemies of five waves: the first entry those of waves 1-5, the second those of 6-10, and so on.
    /// The last entry is also used for all later waves.
    /// </summary>
    public required string[] Bands { get; init; }
    public required string[] Bosses { get; init; }
    /// <summary>The wave from which each gate is open.</summary>
    public int[] Gates { get; init; } = [1];

    /// <summary>How much more the health of enemies grows from the first wave to the last than usual, as a share of the usual health.</summary>
    public double Rise { get; init; }

    /// <summary>
    /// Factor on the health of bosses. A boss who gets through takes all hearts at once, so he has to be weaker where crowds take them one
    /// by one.
    /// </summary>
    public double BossShare { get; init; } = 1;

    /// <summary>Factor on the health of the last boss, to whom players without mazes lose more than to all others.</summary>
    public double LastBoss { get; init; } = 1;

    /// <summary>Factors on the health of the bosses in the fifth and the tenth wave, when there are few towers yet.</summary>
    public double FirstBoss { get; init; } = .6;
    public double SecondBoss { get; init; } = .8;

    /// <summary>
    /// Factor on the health in the first wave. It grows to 1 by the tenth, so that players see what doesn't work before it costs the
    /// battle.
    /// </summary>
    public double FirstWave { get; init; } = 1;
    const int MildWaves = 9;

    public static double Hp(int wave) => Enemies.BaseHp * (1 + .22 * (wave - 1) + .085 * (wave - 1) * (wave - 1));

    public List<WaveInfor> Make() => [.. Enumerable.Range(1, Count).Select(Make)];

    double OwnHp(int wave) => Hp(wave) * (1 + Rise * ((wave - 1.0) / (Count - 1) - .5)) * Mildness(wave);

    double Mildness(int wave) => wave > MildWaves ? 1 : FirstWave + (1 - FirstWave) * (wave - 1) / MildWaves;

    WaveInfor Make(int wave)
    {
        var open = Gates.Count(from => from <= wave);
        var (a, b) = ((BLOCKTYPE)((wave - 1) % open), (BLOCKTYPE)(wave % open));
        var kinds = Bands[Math.Min((wave - 1) / 5, Bands.Length - 1)].Split('/');
        var boss = wave % 5 == 0 || wave == Count;
        BotGateInfor[] groups = (boss ? 0 : wave % 5) switch
        {
            0 => [Group(wave, "NormalBot", .5, a), Boss(wave, b)],
            1 => [Group(wave, kinds[0], 1, a)],
            2 => [Group(wave, kinds[0], .5, a), Group(wave, kinds[1], .5, b)],
            3 => [Group(wave, kinds[1], .6, a), Group(wave, kinds[2], .4, b)],
            _ => [Group(wave, kinds[2], .6, a), Group(wave, kinds[0], .4, b)],
        };
        return new WaveInfor { stageNum = wave, gold = 9 + wave, botGateInfors = [.. GiantOf(wave, a), .. groups] };
    }

    BotGateInfor Group(int wave, string code, double share, BLOCKTYPE gate)
    {
        var kind = Enemies.Find(code);
        var crowd = Crowd * (8 + wave / 2.0) * (Giants.Any(g => g.Wave == wave) ? BehindGiant : 1);
        var (count, hp) = ((int)Math.Max(1, Math.Round(crowd * share / kind.Weight)), OwnHp(wave) * kind.Hp * AtGate(gate, wave));
        var growth = Math.Min(MostGrowth, Math.Pow(1 + (Spread - 1) * (wave - 1) / (Count - 1), 1.0 / Math.Max(1, count - 1)));
        var first = hp * count / Enumerable.Range(0, count).Sum(i => Math.Pow(growth, i));
        return new BotGateInfor(code, gate, count, Number(first), Number(Math.Min(Fastest, Speed(code) * Haste)), Number(Delay(code) * Gap), 1, 0, 0,
            growth > 1 ? (float)Math.Round(growth, 3) : 0);
    }

    IEnumerable<BotGateInfor> GiantOf(int wave, BLOCKTYPE gate) => Giants.Where(g => g.Wave == wave)
        .Select(g => new BotGateInfor(Giant, gate, 1, Number(OwnHp(wave) * g.Hp), Number(Enemies.BaseSpeed * Haste), Number(Gap), 1, 0, 0, 0));

    double AtGate(BLOCKTYPE gate, int wave) => Gates[(int)gate] is > 1 and var opened ? Math.Min(1, OutOfNewGate + StrongerPerWave * (wave - opened)) : 1;

    public static float Speed(string code) => Number(Enemies.BaseSpeed * Enemies.Find(code).Speed);

    /// <summary>Returns the seconds between two enemies of a kind. Strong ones come more slowly.</summary>
    public static float Delay(string code) => Enemies.Find(code).Hp switch { < 1 => .8f, >= 2 => 1.5f, _ => 1 };

    BotGateInfor Boss(int wave, BLOCKTYPE gate)
    {
        var code = Bosses[Math.Min((wave - 1) / 5, Bosses.Length - 1)];
        var (hp, speed) = code == WaveController.BossRandom ? (8, .6) : (Enemies.Find(code).Hp, Enemies.Find(code).Speed);
        var early = wave == Count ? LastBoss : wave == 5 ? FirstBoss : wave == 10 ? SecondBoss : 1;
        var health = OwnHp(wave) * hp * BossShare * early * AtGate(gate, wave);
        return new BotGateInfor(code, gate, 1, Number(health), Number(Enemies.BaseSpeed * speed * Haste), 2, 1, 0, 0, 0);
    }

    static float Number(double value) => (float)Math.Round(value, 2);
}
