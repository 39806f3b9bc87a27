/*
 * Goes through the rock and rush modes with a finger on the game's screens. Enter gives the mode a
 * board and opens the battle; the tests then lay rocks, or choose a team, shop and build, and
 * player.PlayUntil carries the wave on until the popup with the result appears. Leave closes that
 * popup and checks that the menu is back and no error was logged. The Run calls give popups time
 * to open or close before the next tap.
 */
namespace WindingKeep.Tests;

/// <summary>Whole side modes, played by hand from the curtain to the menu.</summary>
public sealed class SideModePlayTests : MenuFixture
{
    readonly Player player;
    public SideModePlayTests()
    {
        player = new Player(World);
        Run(0.5);
    }

    static BattleController Battle => BattleController.Instance!;
    static BattlefieldController Board => Battle.GetBattlefieldCtl()!;
    static ModPhuController Side => (ModPhuController)Battle.Mode!;
    static int Rocks => Battle._listInventory.stoneStack?.num ?? 0;

    /// <summary>
    /// The mode gets its board before the battle scene is opened, because the scene starts with
    /// what the mode then holds.
    /// </summary>
    void Enter(BattleMode mode, int board = 0)
    {
        ((ModPhuController)Battle.FindMode(mode)!).LoadData("", mode, board, null);
        PopupLoadingBattle.Creat(GameScenes.Battle, (int)mode);
        Run(4);
    }

    void LayRocks(int count)
    {
        // The free cell is looked up anew for each rock, since the one just laid changes where
        // others can go. Laying stops early when no cell is left.
        for (; count > 0 && Board.blocks.Find(static b => b.CanPut()) is { } cell; count--) Finger.Drag(Finger.PlaceOf("Pile"), Finger.PlaceOf(cell));
    }

    void Leave()
    {
        Run(2);
        Finger.Tap("Continue");
        Run(1);
        Assert.Equal((GUIManager.Main, 0), (GUIManager.Instance!.CurrentScreen, World.Log.Errors));
    }

    [Fact]
    public void Rocks_are_laid_lifted_and_cleared_and_the_wave_brings_a_result()
    {
        Enter(BattleMode.RockBuilder);
        Finger.Tap("GotIt");
        Run(0.5);
        var all = Rocks;
        LayRocks(3);
        Assert.Equal(all - 3, Rocks);
        Finger.Tap("Clear");
        Assert.Equal((all, false), (Rocks, Board.blocks.Exists(static b => b.type == BLOCKTYPE.OBSTACLE)));
        LayRocks(all);
        Assert.Equal(0, Rocks);
        Finger.Tap("Start");
        // Once the wave has started, Clear must not give rocks back any more.
        Finger.Tap("Clear");
        Assert.Equal(0, Rocks);
        player.PlayUntil(static () => PopupNhanThuongModPhu.Instance is not null, static () => { });
        Leave();
        Enter(BattleMode.RockBuilder);
        // The introduction belongs to the first visit, where GotIt closed it; the second visit
        // goes straight to the board.
        Assert.Null(PopupRockBuilderInfo.Instance);
    }

    /// <summary>Enemies that dive or fear water need another maze, so the player must know them first.</summary>
    [Fact]
    public void Whoever_has_never_been_met_is_introduced_before_the_rocks_are_laid()
    {
        var rocks = ConfigManager.modPhuConfig.rockMods;
        // Marks the introduction of the mode as seen, so that it doesn't come up besides the one
        // for the new enemy.
        World.Settings.Set(PlayePrefKey.GetModePhuKey(BattleMode.RockBuilder, UserInfo.Current)!, 1);
        // Numbers from beginers.Count on mean the random boards, so the index found there is added
        // to that count.
        Enter(BattleMode.RockBuilder, rocks.beginers.Count + rocks.random.FindIndex(static board => board.waveInfor[0].codeName == "Shark"));
        Assert.NotNull(PopupShowMetNewBot.Instance);
        // The enemy is noted as met while the state is still PutRock, before any wave.
        Assert.Equal((ModPhuState.PutRock, 1), (Side.state, World.Settings.GetInt(PlayePrefKey.Of("Shark", UserInfo.Current))));
    }

    [Fact]
    public void A_designer_tries_a_board_of_rocks_without_a_server()
    {
        GameClient.Instance!.typeBattleData = TypeBattleData.Custom;
        var known = ConfigManager.modPhuConfig.rockMods.beginers[0];
        // Takes over a known board but gives it 2 rocks, so that the count below shows whether the
        // custom data was used.
        ConfigManager.testBattleData = new TestDataConfig { rockBuilder = new RockBuilder { size = known.size, boardInfors = known.boardInfors,
            towers = known.towers, waveInfor = known.waveInfor, numStone = 2 } };
        GameClient.Instance.RequestStartModPhu((int)BattleMode.RockBuilder, playGem: false);
        Run(4);
        Finger.Tap("GotIt");
        Run(0.5);
        Assert.Equal(2, Rocks);
        Finger.Tap("Start");
        player.PlayUntil(static () => PopupNhanThuongModPhu.Instance is not null, static () => { });
        Leave();
    }

    [Fact]
    public void A_team_is_chosen_towers_and_items_are_bought_and_the_goblins_are_hit()
    {
        Enter(BattleMode.TowerRush);
        Finger.Tap("GotIt");
        Run(0.5);
        PressBack();
        // Holding a tower shows its details and doesn't choose it.
        Finger.Press(Finger.PlaceOf("Team1"));
        Run(0.6);
        Finger.LetGo();
        Run(0.3);
        Assert.Equal((true, ModPhuState.ChoosePack), (PopupTowerBattleInfo.Instance != null, Side.state));
        PressBack();
        Run(0.3);
        Finger.Tap("Team1");
        Run(1.5);
        Assert.Equal(Side.packs[1].towerNames, Battle._listTower._listTowerInfors.Select(static t => t.codeName));
        Assert.Null(PopupSelectHeroPack.Instance);
        // No tower stands yet, and Start ends in ChooseTower instead of a wave. The second Start,
        // after shopping and building, lets the goblins come.
        Finger.Tap("Start");
        Assert.Equal(ModPhuState.ChooseTower, Side.state);
        Shop();
        player.Build();
        Finger.Tap("Start");
        player.PlayUntil(static () => PopupNhanThuongModPhu.Instance is not null, static () => { });
        Leave();
    }

    /// <summary>
    /// Buys from the merchant and the forge. Between two visits the merchant has the same goods without those bought, until the
    /// player pays for others.
    /// </summary>
    void Shop()
    {
        Visit("ToMerchant");
        var goods = Goods().ConvertAll(static good => good.Item);
        // The price is read before the tap that buys, because arguments are evaluated from left to
        // right.
        Assert.Equal(Goods()[0].Price, Pay("Buy0"));
        Finger.Tap("Continue");
        Visit("ToMerchant");
        Assert.Equal((true, false), (Goods().ConvertAll(static good => good.Item).SequenceEqual(goods), Player.CanPress("Buy0")));
        Assert.Equal(2, Pay("Refresh"));
        Assert.True(Player.CanPress("Buy0"));
        Finger.Tap("Continue");
        Run(0.5);
        Finger.Tap("Shop");
        Run(0.5);
        Assert.Equal(4, Pay("ToForge"));
        Finger.Tap("Take");
        Run(0.5);
    }

    void Visit(string shop)
    {
        Run(0.5);
        Finger.Tap("Shop");
        Run(0.5);
        Finger.Tap(shop);
        Run(0.5);
    }

    /// <summary>
    /// Gives the gold that a tap has cost: positive when gold was spent, 0 when the button took
    /// nothing.
    /// </summary>
    int Pay(string button)
    {
        var before = Battle._goldController.currentGold;
        Finger.Tap(button);
        Run(0.5);
        return before - Battle._goldController.currentGold;
    }

    /// <summary>
    /// Needs the merchant's popup to be open.
    /// </summary>
    static List<MerchantGood> Goods() => PopupMerchantItem.Instance!.Object.GetAllInChildren<MerchantItem>().ConvertAll(static row => row.Good);
}
