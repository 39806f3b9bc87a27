/*
 * Sets up a complete battle for tests, without menus or waves from the tables. The constructor
 * enters a new world, enables the main mode, lets the caller prepare, and then lays a board from a
 * text map. After that, tests place towers with Put, add enemies with Enemy or Send, and move time
 * with Run, since nothing happens between frames. Disposing the battle disposes its world.
 */
namespace WindingKeep.Tests;

/// <summary>
/// A battle with plain towers on a board drawn in text, one row of the screen per line: 1 2 3 are gates, E is the base, # a
/// rock, and ~ water.
/// </summary>
sealed class TestBattle : IDisposable
{
    /// <summary>
    /// Read once and shared by the worlds of all battles, so a test must not change these
    /// resources. The two templates give a bare tower and a bare enemy.
    /// </summary>
    static readonly Lazy<Resources> content = new(() =>
    {
        var resources = GameContent.Load(ContentFolder.Path);
        resources.Add(new Template("Prefabs/Tower/PlainPrefab", static made => made.Add<TowerController>()));
        resources.Add(new Template("Test/Enemy", static made => made.Add<Walker>()));
        return resources;
    });

    /// <summary>Creates the battle. <paramref name="prepare"/> runs before the board is laid, for example to enable another mode.</summary>
    public TestBattle(string map, ulong seed = 1, Action? prepare = null)
    {
        World = new World(seed, content.Value).Entered();
        SetUp = World.Create<BattleUserInfor>();
        Controller = World.Create<BattleController>();
        Controller.EnableMainGame();
        // Comes after EnableMainGame, so that a mode enabled here replaces the main one, and
        // before the board is fetched, so that the board belongs to the mode in force.
        prepare?.Invoke();
        Board = Controller.GetBattlefieldCtl()!;
        // Trimming lets maps be indented. The first row sets the width, so the rows must be
        // equally long.
        var rows = map.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        Board.SetUpGeneral(new GridPos(rows.Length, rows[0].Length), [.. Layout(rows)], default);
    }

    public World World { get; }
    public BattleController Controller { get; }
    public BattleUserInfor SetUp { get; }
    public BattlefieldController Board { get; }
    public ListTowerController Towers => Board._listTowerController;

    public ListInventory Hand => Controller._listInventory;
    public ListItem Items => Controller._listItem;
    public GoldController Silver => Controller._goldController;

    public BlockController this[int x, int y] => Board.GetBlockControllerFromPos(x, y)!;

    static IEnumerable<BoardInfor> Layout(string[] rows)
    {
        // The position in "123E.#~" is cast to the block type, so its order must follow the enum,
        // and maps may hold only these characters. Path is the default and is left out. Positions
        // count from 1, with x as the row: the E of "1........E" is at (1, 10).
        for (var x = 0; x < rows.Length; x++)
            for (var y = 0; y < rows[x].Length; y++)
                if ("123E.#~".IndexOf(rows[x][y]) is var kind && kind != (int)BLOCKTYPE.PATH)
                    yield return new BoardInfor { type = (BLOCKTYPE)kind, pos = [new Vector2Board(x + 1, y + 1)] };
    }

    /// <summary>
    /// Each ability gets one tier value of 2000, and Range is added last, so every such tower has a
    /// range.
    /// </summary>
    public static TowerInfor Tower(string name = "Plain", params AttributeType[] abilities) => new()
    {
        codeName = name,
        prefab = "PlainPrefab",
        towerAttributesByTier = [.. abilities.Append(AttributeType.Range).Select(a => new TowerAttribute(a, 2000))],
    };

    public static WaveInfor Wave(params BLOCKTYPE[] gates) => new(Array.ConvertAll(gates, g => new BotGateInfor { type = g, num = 1 }));

    /// <summary>Gives the player silver and a deck, and lets them summon and build.</summary>
    public void Deal(int silver, params TowerInfor[] deck)
    {
        // The deck and the silver are in place before the state changes to the one in which the
        // player may choose towers.
        Controller._listTower.SetUpStartGameForModePhu([.. deck]);
        Silver.SetupStartGame(silver, 3);
        Controller._gameController.SetGameState(GAMESTATE.CHOOSETOWER);
    }

    /// <summary>
    /// Uses the block's own way of placing a tower. The block must be able to take one, because the
    /// result is assumed not to be null.
    /// </summary>
    public TowerController Put(int x, int y, TOWERLEVEL level = TOWERLEVEL.LEVEL1, TowerInfor? tower = null, int items = 0) =>
        this[x, y].OnPutTowerInBlock(tower ?? Tower(), level, [.. Enumerable.Range(0, items).Select(_ => Gem())])!;

    public static CompleteItemInfor Gem(ITEMTYPE type = ITEMTYPE.item_atk, int level = 1)
    {
        var item = new CompleteItemInfor();
        item.SetStats(new ItemType(type, level));
        return item;
    }

    /// <summary>
    /// Puts an enemy on the board without a gate or a path, for tests that need only a target. The
    /// board is assigned before the enemy is added to it.
    /// </summary>
    public Walker Enemy(int id = 0)
    {
        var enemy = SimplePool.Spawn(World.Resources.Find<Template>("Test/Enemy")!).Get<Walker>()!;
        enemy.AssignBattlefield(Board);
        Board.AddBot(enemy, id);
        return enemy;
    }

    /// <summary>Sends one of the game's enemies out of the first gate.</summary>
    public BotController Send(string kind = "NormalBot", float hp = 100, float speed = 1)
    {
        Controller.IsInWaveBattle = true;
        // The path from the first gate has to be known before the enemy is spawned. The enemy is
        // given (1, 1) as its position, so maps should have gate 1 in the first corner.
        Board.CachePath(Wave(BLOCKTYPE.GATE1));
        return Controller.SpawnBot(hp, speed, kind, BLOCKTYPE.GATE1, new GridPos(1, 1), Board, 0)!;
    }

    public void Run(float seconds)
    {
        // Sixty frames make a second. A part of a frame counts as a whole one: 0.51 seconds are
        // 30.6 and so 31 frames.
        for (var i = 0; i < seconds * 60; i++) World.Frame(Clock.UsualFrame);
    }

    public void Dispose() => World.Dispose();

    public sealed class Walker : BotController
    {
        /// <summary>
        /// Counts requests for a new path instead of searching for one, so a test can see when the
        /// board asks its enemies to think again.
        /// </summary>
        public int NewPaths;
        public override void GetNewPath() => NewPaths++;
    }
}
