/*
 * Offers the smith and the merchant of a rush as two cards side by side, and each press passes
 * through RushShop into a popup of its own. Creat has to hand over the shop before a card is
 * pressed, because both handlers read it. The smith is paid on the press itself, while visiting
 * the merchant costs nothing yet.
 */
namespace WindingKeep.SideModes;

/// <summary>The shop of a rush, where the player spends silver on a random item of the smith or on the merchant's goods.</summary>
public sealed class PopupForgeMerchant : Popup<PopupForgeMerchant>
{
    const float Width = 360, Height = 500, Step = 384;

    RushShop shop = null!;
    ChoiceCard forge = null!;

    public static readonly Template Template = Define(static popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupForgeMerchant_Title"), Height, ribbon: Tint.Purple, hasButtons: false);
        popup.forge = panel.Content.AddChoice(0, 0, Width, Height, popup.OpenForge);
        var merchant = panel.Content.AddChoice(Step, 0, Width, Height, popup.OpenMerchant);
        merchant.Show("icons/Merchant", Localization.Get("Merchant"));
        (popup.forge.Object.Name, merchant.Object.Name) = ("ToForge", "ToMerchant");
    });

    public static PopupForgeMerchant Creat(RushShop shop)
    {
        var popup = Open();
        popup.shop = shop;
        var price = Prices.Write("Silver", shop.ForgePrice.ToString());
        popup.forge.Show("icons/Forge", $"{Localization.Get("Forge")}\n{price}");
        // Reflects the silver at the time of opening; Forge checks it again on the press.
        popup.forge.Button.Interactable = shop.CanForge;
        return popup;
    }

    void OpenForge()
    {
        // Null means that the silver didn't suffice: nothing was paid, and this popup just closes.
        if (shop.Forge() is { } offer) PopupForgeItem.Create(offer);
        OnCloseBtnClick(false);
    }

    void OpenMerchant()
    {
        PopupMerchantItem.Create(shop.Visit());
        OnCloseBtnClick(false);
    }
}
