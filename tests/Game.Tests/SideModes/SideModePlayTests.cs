using Tarvik.GUI;
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Menu;
using WindingKeep.Network;

namespace WindingKeep.Tests;

/// <summary>Whole side modes by the finger, from the curtain to the menu.</summary>
public sealed class SideModePlayTests : InterfaceFixture
{
    readonly Player player;
    readonly Finger finger;

    public SideModePlayTests() : base(GameWorlds.Make())
    {
        player = new Player(World);
        finger = player.Finger;
        WindingKeepGame.OpenMenu(World);
        Run(0.5);
    }

    static BattleController Battle => BattleController.Instance!;
    static BattlefieldController Board => Battle.GetBattlefieldCtl()!;
    static ModPhuController Side => (ModPhuController)Battle.Mode!;
    static int Rocks => Battle._listInventory.stoneStack?.num ?? 0;

    void Enter(BattleMode mode)
    {
        ((ModPhuController)Battle.FindMode(mode)!).LoadData("", mode, 0, null);
        PopupLoadingBattle.Creat(GameScenes.Battle, (int)mode);
        Run(4);
    }

    void LayRocks(int count)
    {
        for (; count > 0 && Board.blocks.Find(static b => b.CanPut()) is { } cell; count--) finger.Drag(finger.PlaceOf("Pile"), finger.PlaceOf(cell));
    }

    void Leave()
    {
        Run(2);
        finger.Tap("Continue");
        Run(1);
        Assert.Equal((GUIManager.Main, 0), (GUIManager.Instance!.CurrentScreen, World.Log.Errors));
    }

    [Fact]
    public void Rocks_are_laid_lifted_and_cleared_and_the_wave_brings_a_result()
    {
        Enter(BattleMode.RockBuilder);
        finger.Tap("GotIt");
        Run(0.5);
        var all = Rocks;
        LayRocks(3);
        Assert.Equal(all - 3, Rocks);
        finger.Tap("Clear");
        Assert.Equal((all, false), (Rocks, Board.blocks.Exists(static b => b.type == BLOCKTYPE.OBSTACLE)));
        LayRocks(all);
        Assert.Equal(0, Rocks);
        finger.Tap("Start");
        finger.Tap("Clear");
        Assert.Equal(0, Rocks);
        player.PlayUntil(static () => PopupNhanThuongModPhu.Instance is not null, static () => { });
        Leave();
        Enter(BattleMode.RockBuilder);
        Assert.Null(PopupRockBuilderInfo.Instance);
    }

    [Fact]
    public void A_designer_tries_a_board_of_rocks_without_a_server()
    {
        GameClient.Instance!.typeBattleData = TypeBattleData.Custom;
        var known = ConfigManager.modPhuConfig.rockMods.beginers[0];
        ConfigManager.testBattleData = new TestDataConfig { rockBuilder = new RockBuilder { size = known.size, boardInfors = known.boardInfors, towers = known.towers, waveInfor = known.waveInfor, numStone = 2 } };
        GameClient.Instance.RequestStartModPhu((int)BattleMode.RockBuilder, playGem: false);
        Run(4);
        finger.Tap("GotIt");
        Run(0.5);
        Assert.Equal(2, Rocks);
        finger.Tap("Start");
        player.PlayUntil(static () => PopupNhanThuongModPhu.Instance is not null, static () => { });
        Leave();
    }

    [Fact]
    public void A_team_is_chosen_towers_and_items_are_bought_and_the_goblins_are_hit()
    {
        Enter(BattleMode.TowerRush);
        finger.Tap("GotIt");
        Run(0.5);
        PressBack();
        // Whoever holds a tower wants to know it, not to choose it.
        finger.Press(finger.PlaceOf("Team1"));
        Run(0.6);
        finger.LetGo();
        Run(0.3);
        Assert.Equal((true, ModPhuState.ChoosePack), (PopupTowerBattleInfo.Instance != null, Side.state));
        PressBack();
        Run(0.3);
        finger.Tap("Team1");
        Run(1.5);
        Assert.Equal(Side.packs[1].towerNames, Battle._listTower._listTowerInfors.Select(static t => t.codeName));
        Assert.Null(PopupSelectHeroPack.Instance);
        finger.Tap("Start");
        Assert.Equal(ModPhuState.ChooseTower, Side.state);
        Shop();
        player.Build();
        finger.Tap("Start");
        player.PlayUntil(static () => PopupNhanThuongModPhu.Instance is not null, static () => { });
        Leave();
    }

    /// <summary>What is bought is gone from the table at the next visit, until there are other goods.</summary>
    void Shop()
    {
        Visit("ToMerchant");
        var goods = Goods().ConvertAll(static good => good.Item);
        Assert.Equal(Goods()[0].Price, Pay("Buy0"));
        finger.Tap("Continue");
        Visit("ToMerchant");
        Assert.Equal((true, false), (Goods().ConvertAll(static good => good.Item).SequenceEqual(goods), Player.CanPress("Buy0")));
        Assert.Equal(2, Pay("Refresh"));
        Assert.True(Player.CanPress("Buy0"));
        finger.Tap("Continue");
        Run(0.5);
        finger.Tap("Shop");
        Run(0.5);
        Assert.Equal(4, Pay("ToForge"));
        finger.Tap("Take");
        Run(0.5);
    }

    void Visit(string shop)
    {
        Run(0.5);
        finger.Tap("Shop");
        Run(0.5);
        finger.Tap(shop);
        Run(0.5);
    }

    int Pay(string button)
    {
        var before = Battle._goldController.currentGold;
        finger.Tap(button);
        Run(0.5);
        return before - Battle._goldController.currentGold;
    }

    static List<MerchantGood> Goods()
    {
        List<MerchantItem> rows = [];
        PopupMerchantItem.Instance!.Object.GetAllInChildren(rows);
        return rows.ConvertAll(static row => row.Good);
    }
}
