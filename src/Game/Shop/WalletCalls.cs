/*
 * Checks whether the player can pay and leads to the shop's sections. The Verify methods only
 * compare against the local account and take nothing away.
 */
namespace WindingKeep.Shop;

public static class WalletCalls
{
    extension(GameClient client)
    {
        /// <summary>
        /// Returns true when the player has enough. Otherwise tells the player or, with confirmToShop, asks whether to go to the shop.
        /// </summary>
        public bool VerifyEnoughGem(long gem, bool confirmToShop) =>
            IsEnough(client.UInfo.GetCurrentGem(), gem, "NotEnoughGem", confirmToShop ? "NeedGemsWantToBuy" : null, client.GoToShopGem);

        public bool VerifyEnoughGold(long gold, bool confirmToShop) =>
            IsEnough(client.UInfo.GetCurrentGold(), gold, "NotEnoughGold", confirmToShop ? "NeedGoldsWantToBuy" : null, client.GoToShopGold);

        // Runes have no question and no way to the shop, so a shortage only shows the message.
        public bool VerifyEnoughRune(int rune) => IsEnough(client.UInfo.GetCurrentRune(), rune, "NotEnoughRune", null, null);

        public void GoToShopGem() => GoTo(static menu => menu.ShowGemShop());

        public void GoToShopGold() => GoTo(static menu => menu.ShowGoldShop());

        public void GoToShopChest() => GoTo(static menu => menu.ShowChestShop());
    }

    /// <summary>
    /// Owning exactly the price is enough: 50 of 50 passes, 49 doesn't. A shortage returns false
    /// even if the player then goes to the shop, so callers must stop and the purchase isn't
    /// resumed.
    /// </summary>
    internal static bool IsEnough(long owned, long price, string missing, string? question, Action? getSome)
    {
        if (owned >= price) return true;
        QuarnTools.PlaySound("refused");
        if (question is null) PopupMessage.Say(missing);
        else PopupConfirm.Create(Localization.Get(question), getSome, hasNoBtn: true);
        return false;
    }

    static void GoTo(Action<ScreenMain> show)
    {
        // Popups are closed even when there is no menu to show the shop in.
        PopupManager.instance!.CloseAll();
        if (ScreenMain.instance is { } menu) show(menu);
    }
}
