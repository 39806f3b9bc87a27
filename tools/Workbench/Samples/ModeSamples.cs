/*
 * Starts real battles of the side modes and of the climb on a fresh account, then acts in them or
 * opens popups over them. Begin and Climb create the services, replace the account and begin the
 * battle at once; whatever needs the running battle goes through Soon, which runs it a moment
 * later. Rush and Chosen start from Teams, and Merchant runs as the last step of Rush. They share
 * the current world, GameClient.Instance and BattleController.Instance, so each start replaces the
 * account of the sample before it.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of the side modes and the climb, for a player who already knows their rules.</summary>
static class ModeSamples
{
    const int Team = 0;
    static readonly Vector2 middle = new(540, 930);

    /// <summary>
    /// Looked up at each use, so it follows the battle that is running now; a mode of another type
    /// makes the cast throw.
    /// </summary>
    static ModPhuController Side => (ModPhuController)BattleController.Instance!.Mode!;

    static void Begin(BattleMode mode, int option)
    {
        var battle = WindingKeepGame.CreateServices(World.Current);
        var client = GameClient.Instance!;
        client.UInfo = NewAccount.Create(1, TimeUtils.Now);
        battle.Server = new LocalBattles(client);
        // The key is made from the account, so the account must be set before this. A mode without
        // a key stores nothing.
        if (PlayePrefKey.GetModePhuKey(mode, client.UInfo) is { } key) World.Current.Settings.Set(key, 1);
        ((ModPhuController)battle.FindMode(mode)!).LoadData("", mode, option, null);
        battle.Begin(mode);
    }

    public static void Rocks(int laid = 3)
    {
        Begin(BattleMode.RockBuilder, 1);
        Soon(() =>
        {
            var slot = BattleController.Instance!._listInventory.Slots[0];
            // The query is lazy: CanPut is asked of a block only after the earlier drops were
            // made. With fewer free blocks than laid, it drops on those there are.
            foreach (var cell in BattleController.Instance.GetBattlefieldCtl()!.blocks.Where(static b => b.CanPut()).Take(laid)) HandDrops.Drop(slot, cell);
        });
    }

    public static void Teams() => Begin(BattleMode.TowerRush, 2);

    public static void Chosen()
    {
        Teams();
        Soon(static () => BattleSamples.Pull(middle, middle));
    }

    /// <summary>
    /// The optional action runs in the same delayed step, after the pack is chosen and five summons
    /// are made, so a caller needs no delay of its own.
    /// </summary>
    public static void Rush(Action? then = null)
    {
        Teams();
        Soon(() =>
        {
            PopupSelectHeroPack.Instance!.OnCloseBtnClick(false);
            Side.ChooseTowerPack(Side.packs[Team]);
            for (var i = 0; i < 5; i++) BattleController.Instance!._listInventory.Summon();
            then?.Invoke();
        });
    }

    public static void Merchant() => Rush(static () => PopupMerchantItem.Create(new RushShop(1).Visit()));

    public static void Reward(BattleMode mode)
    {
        Begin(mode, 1);
        Soon(() =>
        {
            PopupManager.instance!.ClearAll();
            // The amount stands in the place that fits its kind, 25 second for GEM and 1230 first
            // for GOLD, and -1 fills the other places.
            if (mode == BattleMode.RockBuilder) PopupNhanThuongModPhu.Creat(null, Localization.Format("EnemyKilled", 17, 20), RewardChung.GEM, -1, 25, -1);
            else PopupNhanThuongModPhu.Creat(null, Localization.Format("DamageCaused", 11480, 82), RewardChung.GOLD, 1230, -1, -1);
        });
    }

    /// <summary>Shows the result of a lost battle in the climb.</summary>
    public static void Fallen()
    {
        Climb();
        Soon(static () =>
            PopupEndGame.Creat(new ResultInfor(ResultBattle.LOSE, 11, 0, 4, 0), new GeneralReward { ["Gold"] = 420, ["MasteryExp_Magic"] = 70 }, BattleMode.LeoThap).ShowResult());
    }

    /// <summary>
    /// Unlike Begin, this stores no setting and loads no option into the mode.
    /// </summary>
    public static void Climb()
    {
        var battle = WindingKeepGame.CreateServices(World.Current);
        var client = GameClient.Instance!;
        client.UInfo = NewAccount.Create(1, TimeUtils.Now);
        battle.Server = new LocalBattles(client);
        battle.Begin(BattleMode.LeoThap);
    }

    static void Soon(Action then) => Delay.Real(GUIManager.Instance!, 0.3f, then);
}
