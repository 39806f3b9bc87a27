namespace WindingKeep.TableMaker;

/// <summary>The boards, enemies and teams of the rock builder and the tower rush.</summary>
static class SideModes
{
    const int Tries = 3, GemsForPlay = 20;

    /// <summary>The team that every player begins with, and two others. Duels lend the same three.</summary>
    public static readonly TowerPack[] Packs =
    [
        Pack("Crossbow", "Magic", "Bombard", "Blaze", "Hydra"),
        Pack("Crossbow", "Slow", "Poison", "FlaggerAttack", "Sniper"),
        Pack("Magic", "Blaze", "FocusFire", "Solar", "Flash"),
    ];

    /// <summary>The towers on the boards of the rock builder, by their letters.</summary>
    static readonly Dictionary<char, string> towers = new()
    {
        ['B'] = "Bombard", ['C'] = "Crossbow", ['F'] = "Blaze", ['H'] = "Hydra", ['I'] = "Ninja", ['L'] = "Lazer",
        ['M'] = "Magic", ['P'] = "Poison", ['R'] = "Radiance", ['S'] = "Slow", ['T'] = "Stormeye",
    };

    /// <summary>
    /// The boards of the rock builder. Without rocks about a fifth of the enemies die, with a good maze nearly all. Each enemy is stronger
    /// than the one before it, so that a better maze always fells one more.
    /// </summary>
    static readonly RockBuilder[] rocks =
    [
        Rocks("1...... ....... ....... F...... ....... ...B... ......C ....... ....... ......E", 3, 8, Stream("NormalBot", 24, 180, 460)),
        Rocks("..1.... ....... F...... ....... ....... ...B... ....... ......C ....... ....E..", 3, 10, Stream("NormalBot", 24, 50, 540)),
        Rocks(".1..... ....... .R..... ....... ....... ...R... ....... .....R. ....... .....E.", 3, 9, Stream("ImpBot", 28, 200, 370)),
        Rocks("...1... ....... M.....M ....... ....... ...C... ....... ....... ....... ...E...", 3, 9, Stream("BeetleBot", 22, 80, 470)),
        Rocks("...1... ....... C.~.~.M ....... ..~~~.. ....... ...B... ~.....~ ....... ...E...", 3, 8, Stream("FireCat", 24, 50, 430)),
        Rocks(".1..... ....... .....L. ....... ....... ....... ....... .L..... ....... .....E.", 3, 8, Stream("MiniBoss", 16, 200, 700)),
        Rocks("...1... .~...~. .~...~. ....... ....... .S.S.H. ....... ....... ....... ...E...", 3, 9, Stream("NormalBot", 24, 120, 330)),
        Rocks("..1.... ~.~.... ....... ....... ....~C. .M~B... ....... ....... ....~.~ ....E..", 3, 9, Stream("Shark", 24, 180, 500)),
        Rocks("..1.... ....... H...... ....... ....... ....... ....... ....... ......H ....... ....E..", 4, 9, Stream("NormalBot", 24, 70, 490)),
        Rocks(".....1. ...~... ...~... ....... B...... ......F ....... ...~... ...~... .E.....", 4, 8, Stream("ManaShieldV2", 22, 20, 470)),
        Rocks("...1.... ........ ........ .......F ........ ......C. .M..H... ........ B....... ........ ........ ....E...", 3, 14, Stream("NormalBot", 28, 230, 770)),
        Rocks(".1..... ....... ....... ....... I...... ......I ....... ....... ....... .....E.", 3, 8, Stream("NormalBot", 24, 150, 980)),
        Rocks("1...... ....... F...... ...~... ....... ...S... ...~... ......F ....... ......E", 3, 8, Stream("WingBot", 28, 120, 270)),
        Rocks("...1... ....... ....... .....C. ....... ...P... .P..... ....... ....... ...E...", 3, 10, Stream("ToxicZombie", 16, 450, 1050)),
        Rocks(".1....2. ........ ........ ........ ...~~... B..~~..M ...~~... ........ ...F.... ........ ........ ....E...", 3, 12,
            Stream("NormalBot", 14, 130, 280), Stream("NormalBot", 14, 130, 280, BLOCKTYPE.GATE2)),
        Rocks("......1 ....... ..~...~ ....... ..T.... ...TP.. ....... ~...~.. ....... E......", 3, 8, Stream("NormalBot", 24, 20, 790)),
        Rocks("......1. ........ ........ ........ ......L. L.~~~... ...~~~.S .B...... ........ ........ ........ .E......", 3, 12, Stream("MiniBoss", 16, 280, 900)),
    ];

    /// <summary>
    /// The boards of the tower rush. The first deck can take three quarters of the goblins' health. The teams that are lent are as strong
    /// as that deck, however rare their towers are.
    /// </summary>
    static readonly TowerRush[] rushes =
    [
        Rush(2, 0, 1, 1220, Packs[1], Packs[2]),
        Rush(3, 0, 1, 1280, Pack("Slow", "Poison", "Blaze", "Scout", "Lazer"), Pack("Magic", "Poison", "Blinder", "Sniper", "Pirate")),
        Rush(5, 1, 2, 960, Pack("Magic", "Poison", "Blinder", "Sniper", "Pirate"), Pack("Crossbow", "FlaggerAttack", "Bombard", "Lazer", "Solar")),
        Rush(1, 1, 1, 1270, Pack("Slow", "Bombard", "Poison", "Hydra", "Sniper"), Pack("Magic", "Slow", "Poison", "Scout", "Stormeye")),
        Rush(4, 1, 2, 1280, Pack("Slow", "Poison", "Blaze", "Scout", "Lazer"), Pack("Crossbow", "Slow", "Poison", "Stormeye", "Ninja")),
        Rush(6, 2, 1, 1310, Pack("Crossbow", "FlaggerAttack", "Bombard", "Lazer", "Solar"), Pack("Slow", "Hydra", "Bombard", "Wukong", "Blinder")),
        Rush(8, 2, 2, 1060, Pack("Magic", "Slow", "Poison", "Scout", "Stormeye"), Pack("Slow", "Hydra", "Bombard", "Wukong", "Blinder")),
        Rush(9, 2, 3, 890, Pack("Magic", "Poison", "Blinder", "Sniper", "Pirate"), Pack("Slow", "Poison", "Blaze", "Scout", "Lazer")),
    ];

    public static ModPhuData Table => new()
    {
        rockMods = new RockBuilders { maxTries = Tries, payGemToPlay = GemsForPlay, battleCritDamage = 200, maxGems = 30, beginers = [.. rocks[..2]], random = [.. rocks[2..]] },
        towerMods = new TowerRushes
        {
            maxTries = Tries, payGemToPlay = GemsForPlay, battleCritDamage = 200, maxGolds = 500,
            beginers = [rushes[0]], random = [.. rushes[1..]],
            events = [Offers(EventTypeNum.Merchant, 4), Offers(EventTypeNum.Forge, 3)],
            priceMerchantRefresh = new AParam<int>("Merchant", 2),
            priceForgeRefresh = new Param<int> { codeName = "Forge", stats = [4, 6, 12] },
        },
    };

    static EventInfo Offers(EventTypeNum type, int count) => new()
    {
        type = type, codeName = type.ToString(), description = type.ToString(),
        eventRewards = [.. Enumerable.Range(1, 3).Select(level => BattleEvents.Offer(count, level))],
    };

    static TowerPack Pack(params string[] towers) => new() { towerNames = towers, towerLevels = [.. towers.Select(_ => 1)] };

    static RockBuilder Rocks(string picture, int merged, int stones, params BotGateInfor[] waves)
    {
        var (board, rows) = (Boards.Read("", picture), picture.Split(' '));
        return new RockBuilder
        {
            size = board.size, boardInfors = board.boardInfors, numStone = stones, waveInfor = waves,
            towers =
            [
                .. from x in Enumerable.Range(0, rows.Length) from y in Enumerable.Range(0, rows[x].Length) where towers.ContainsKey(rows[x][y])
                   select new CompleteTower { towerName = towers[rows[x][y]], pos = new(x + 1, y + 1), level = merged - 1 },
            ],
        };
    }

    /// <summary>Returns enemies of one kind whose health rises from the first to the last.</summary>
    static BotGateInfor Stream(string code, int count, float first, float last, BLOCKTYPE gate = BLOCKTYPE.GATE1) =>
        new(code, gate, count, first, Waves.Speed(code), Waves.Delay(code), 1, 0, MathF.Round((last - first) / (count - 1), 1), 0);

    static TowerRush Rush(int chapter, int tier, int gates, float hp, params TowerPack[] lent)
    {
        const int Goblins = 24;
        var board = Boards.Chapter(chapter - 1);
        return new TowerRush
        {
            towerPacks = [Packs[0], .. lent], size = board.size, boardInfors = board.boardInfors, eventTier = tier,
            waveInfor = [.. Enumerable.Range(0, gates).Select(gate => new BotGateInfor("GreedyGoblin", (BLOCKTYPE)gate, Goblins / gates, hp, 1.2f, (gates + 1) / 2f, 1, 0, 0, 0))],
        };
    }
}
