namespace Tarvik.GUI.Pellix;

public sealed partial class ScreenMain
{
    /// <summary>To the shop, where gold is sold.</summary>
    public void ShowGoldShop()
    {
        mainScroll.GoToPanel(Shop);
        grpShop.ShowGold();
    }

    /// <summary>To the shop, where gems are sold.</summary>
    public void ShowGemShop()
    {
        mainScroll.GoToPanel(Shop);
        grpShop.ShowGem();
    }

    /// <summary>To the shop, where chests are sold.</summary>
    public void ShowChestShop()
    {
        mainScroll.GoToPanel(Shop);
        grpShop.ShowChest();
    }
}
