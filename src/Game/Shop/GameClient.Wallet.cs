using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    /// <summary>Whether the player can pay. If not he is told, or asked whether he wants to get some.</summary>
    public bool VerifyEnoughGem(long gem, bool confirmToShop) =>
        IsEnough(UInfo.GetCurrentGem(), gem, "NotEnoughGem", confirmToShop ? "NeedGemsWantToBuy" : null, GoToShopGem);

    public bool VerifyEnoughGold(long gold, bool confirmToShop) =>
        IsEnough(UInfo.GetCurrentGold(), gold, "NotEnoughGold", confirmToShop ? "NeedGoldsWantToBuy" : null, GoToShopGold);

    /// <summary>Shards are made from cards.</summary>
    public bool VerifyEnoughShard(int shard, bool confirmToShop) =>
        IsEnough(UInfo.GetCurrentShard(), shard, "Need more shards!", confirmToShop ? "Need more shards!" : null, static () => PopupLegendaryShardLab.Creat());

    public bool VerifyEnoughRune(int rune) => IsEnough(UInfo.GetCurrentRune(), rune, "NotEnoughRune", null, null);

    static bool IsEnough(long owned, long price, string missing, string? question, Action? getSome)
    {
        if (owned >= price) return true;
        if (question is null) PopupMessage.Say(missing);
        else PopupConfirm.Create(Localization.Get(question), getSome, hasNoBtn: true);
        return false;
    }

    public void GoToShopGem() => GoTo(static menu => menu.ShowGemShop());

    public void GoToShopGold() => GoTo(static menu => menu.ShowGoldShop());

    static void GoTo(Action<ScreenMain> show)
    {
        PopupManager.instance!.CloseAll();
        if (ScreenMain.instance is { } menu) show(menu);
    }
}
