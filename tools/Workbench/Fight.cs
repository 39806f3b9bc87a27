namespace WindingKeep.Workbench;

/// <summary>A road with towers on both sides, and enemies on it who have so much health that they hardly die.</summary>
sealed class Fight
{
    public const int Rows = 3, Columns = 7;
    const float Speed = 0.5f, SecondsBetween = 1.2f;

    readonly World world;
    readonly BattleController battle;
    readonly BattlefieldController board;
    readonly Template enemy;
    readonly List<(Life<BotController> Enemy, float Health)> enemies = [];
    double nextEnemy;

    /// <summary>Makes the board, with grass, water or rock beside the road.</summary>
    public Fight(World world, string enemy = "NormalBot", BLOCKTYPE beside = BLOCKTYPE.PATH)
    {
        this.world = world;
        this.enemy = Find("Prefabs/Bot/" + enemy);
        world.Create<BattleUserInfor>();
        battle = world.Create<BattleController>();
        battle._battleGround.SetChapterBg(ConfigManager.GetMapNameForChapter(0), new GridPos(Rows, Columns));
        board = battle._battleGround.mainField = BattlefieldController.Create("Board");
        board.SetUpGeneral(new GridPos(Rows, Columns), [.. Layout(beside)], ConfigManager.chapterConfigs.Find(0)!.visualChapterInfor);
        battle.SetMaxBlood(9999);
    }

    static IEnumerable<BoardInfor> Layout(BLOCKTYPE beside)
    {
        BoardInfor Place(BLOCKTYPE type, int row, int column) => new() { type = type, pos = [new Vector2Board(row, column)] };
        yield return Place(BLOCKTYPE.GATE1, 2, 1);
        yield return Place(BLOCKTYPE.END, 2, Columns);
        if (beside == BLOCKTYPE.PATH) yield break;
        for (var column = 1; column <= Columns; column++)
        {
            yield return Place(beside, 1, column);
            yield return Place(beside, 3, column);
        }
    }

    /// <summary>The health of each enemy.</summary>
    public float Health { get; init; } = 1e6f;

    /// <summary>The damage that all towers together have done to all enemies.</summary>
    public double Damage { get; private set; }

    Template Find(string path) => world.Resources.Find<Template>(path) ?? throw new UsageException($"There is no {path}");

    /// <summary>Puts a tower beside the road: even numbers above it, odd ones below.</summary>
    public void Put(int number, string name, TOWERLEVEL level, List<CompleteItemInfor>? items = null)
    {
        var place = board.GetBlockControllerFromPos(number % 2 == 0 ? 1 : 3, 2 + number / 2 * 2 % (Columns - 1))!;
        place.OnPutTowerInBlock(new TowerInfor(name, ""), level, items);
    }

    public void Begin()
    {
        board._listTowerController.StorePreBattle();
        battle.IsInWaveBattle = true;
        Arena.OpenGate(board);
    }

    /// <summary>Runs one frame of the fight.</summary>
    public void Step()
    {
        if (battle.IsInWaveBattle && world.Time.GameTime >= nextEnemy)
        {
            nextEnemy = world.Time.GameTime + SecondsBetween;
            var bot = SimplePool.Spawn(enemy, board.GetBlockControllerFromPos(2, 1)!.Position).Get<BotController>()!;
            bot.AssignBattlefield(board);
            bot.SetStats(new BotStatInitInfor(Health, Speed, enemy.Name, BLOCKTYPE.GATE1));
            enemies.Add((bot, Health));
        }
        world.Frame(Clock.UsualFrame);
        CountDamage();
    }

    void CountDamage()
    {
        for (var i = enemies.Count - 1; i >= 0; i--)
        {
            if (enemies[i].Enemy.Value is not { } bot) enemies.RemoveAt(i);
            else
            {
                Damage += Math.Max(0, enemies[i].Health - bot.currentHP);
                enemies[i] = (bot, bot.currentHP);
            }
        }
    }
}
