/*
 * Starts a side mode with a new account and brings it to a moment worth showing. Begin sets up
 * services, account and mode at once, while all that needs the running mode goes through Soon and
 * happens a little later. Rush builds on Teams and Merchant on Rush, each handing its own step on
 * as a callback.
 */
using Tarvik.GUI;
using WindingKeep.Account;
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Interface;
using WindingKeep.Menu;
using WindingKeep.Network;

namespace WindingKeep.Workbench;

/// <summary>The side modes and the climb, whose rules this player knows already.</summary>
static class ModeSamples
{
    const int Team = 0;

    /// <summary>
    /// Usable only after Begin, and only while the mode is a ModPhuController; the cast throws for
    /// another.
    /// </summary>
    static ModPhuController Side => (ModPhuController)BattleController.Instance!.Mode!;

    static void Begin(BattleMode mode, int option)
    {
        var battle = WindingKeepGame.CreateServices(World.Current);
        var client = GameClient.Instance!;
        client.UInfo = NewAccount.Create(1, TimeUtils.Now);
        battle.Server = new LocalBattles(client);
        // The key is made from the account, so the new one must be in place before. A mode without
        // a key has nothing to mark.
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
            // The cells are tested one by one as the loop goes on, so each test already sees the
            // rocks dropped before. With fewer free cells than asked for, fewer are laid.
            foreach (var cell in BattleController.Instance.GetBattlefieldCtl()!.blocks.Where(static b => b.CanPut()).Take(laid)) HandDrops.Drop(slot, cell);
        });
    }

    public static void Teams() => Begin(BattleMode.TowerRush, 2);

    public static void Rush(Action? then = null)
    {
        Teams();
        Soon(() =>
        {
            // The choice is made directly on the mode, so its popup is closed first. The summons
            // need the chosen pack, and the callback runs when all five are done.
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
            // Whatever the mode has opened by now is removed, so that the reward stands alone.
            PopupManager.instance!.ClearAll();
            if (mode == BattleMode.RockBuilder) PopupNhanThuongModPhu.Creat(null, Localization.Format("EnemyKilled", 17, 20), RewardChung.GEM, -1, 25, -1);
            else PopupNhanThuongModPhu.Creat(null, Localization.Format("DamageCaused", 11480, 82), RewardChung.GOLD, 1230, -1, -1);
        });
    }

    /// <summary>
    /// The methods above return before their step has run, so a caller must let this time pass
    /// before it takes a picture.
    /// </summary>
    static void Soon(Action then) => Delay.Real(GUIManager.Instance!, 0.3f, then);
}
