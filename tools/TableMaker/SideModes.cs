namespace WindingKeep.TableMaker;

/// <summary>Rock builder and tower rush.</summary>
static class SideModes
{
    const int Tries = 3, GemsForPlay = 20;

    public static readonly TowerPack[] Packs =
    [
        Pack("Crossbow", "Magic", "Bombard", "Blaze", "Hydra"),
        Pack("Crossbow", "Slow", "Poison", "FlaggerAttack", "Sniper"),
        Pack("Magic", "Blaze", "FocusFire", "Solar", "Flash"),
    ];

    public static ModPhuData Table
    {
        get
        {
            RockBuilder[] rocks =
            [
                Rocks(10, 7, (1, 4), (10, 4), 3, 10, 20, 220, ("Crossbow", 4, 3), ("Blaze", 6, 3), ("Bombard", 7, 5)),
                Rocks(10, 7, (1, 1), (10, 7), 3, 12, 24, 400, ("Magic", 3, 4), ("Crossbow", 5, 4), ("Blaze", 5, 2), ("Bombard", 8, 4)),
                Rocks(11, 7, (1, 4), (11, 4), 4, 14, 24, 450, ("Crossbow", 3, 2), ("Bombard", 6, 6), ("Magic", 9, 2)),
                Rocks(12, 8, (1, 1), (12, 8), 4, 16, 30, 700, ("Crossbow", 4, 3), ("Magic", 6, 6), ("Bombard", 8, 3), ("Blaze", 10, 6)),
            ];
            TowerRush[] rushes = [Rush(2, 0, 20, 700), Rush(3, 1, 24, 650), Rush(5, 2, 28, 600)];
            return new ModPhuData
            {
                rockMods = new RockBuilders { maxTries = Tries, payGemToPlay = GemsForPlay, battleCritDamage = 200, maxGems = 30, beginers = [.. rocks[..2]], random = [.. rocks[2..]] },
                towerMods = new TowerRushes
                {
                    maxTries = Tries, payGemToPlay = GemsForPlay, battleCritDamage = 200, maxGolds = 1500,
                    beginers = [rushes[0]], random = [.. rushes[1..]],
                    events = [Offers(EventTypeNum.Merchant, 4), Offers(EventTypeNum.Forge, 3)],
                    priceMerchantRefresh = new AParam<int>("Merchant", 6),
                    priceForgeRefresh = new Param<int> { codeName = "Forge", stats = [9, 15, 24] },
                },
            };
        }
    }

    static EventInfo Offers(EventTypeNum type, int count) => new()
    {
        type = type, codeName = type.ToString(), description = type.ToString(),
        eventRewards = [.. Enumerable.Range(1, 3).Select(level => BattleEvents.Offer(count, level))],
    };

    static TowerPack Pack(params string[] towers) => new() { towerNames = towers, towerLevels = [.. towers.Select(_ => 1)] };

    static RockBuilder Rocks(int x, int y, (int X, int Y) gate, (int X, int Y) end, int merged, int stones, int enemies, float hp, params (string Tower, int X, int Y)[] towers) => new()
    {
        size = new Vector2Board(x, y),
        boardInfors = [new() { type = BLOCKTYPE.GATE1, pos = [new(gate.X, gate.Y)] }, new() { type = BLOCKTYPE.END, pos = [new(end.X, end.Y)] }],
        towers = [.. towers.Select(t => new CompleteTower { towerName = t.Tower, pos = new(t.X, t.Y), level = merged - 1 })],
        numStone = stones,
        waveInfor = [new BotGateInfor("NormalBot", BLOCKTYPE.GATE1, enemies, hp, 1.2f, 1, 1, 0, 0, 0)],
    };

    static TowerRush Rush(int chapter, int tier, int enemies, float hp)
    {
        var board = Boards.Chapter(chapter - 1);
        return new TowerRush
        {
            towerPacks = Packs, size = board.size, boardInfors = board.boardInfors, eventTier = tier,
            waveInfor = [new BotGateInfor("GreedyGoblin", BLOCKTYPE.GATE1, enemies, hp, 1.2f, 1, 1, 0, 0, 0)],
        };
    }
}
