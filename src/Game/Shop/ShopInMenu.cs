namespace Tarvik.GUI.Pellix;

/// <summary>Opens sections of the shop from anywhere in the menu.</summary>
public static class ShopInMenu
{
    extension(ScreenMain menu)
    {
        public GroupShop grpShop => menu.Find<GroupShop>();

        /// <summary>Opens the shop at its gold section.</summary>
        public void ShowGoldShop()
        {
            menu.mainScroll.GoToPanel(ScreenMain.Shop);
            menu.grpShop.ShowGold();
        }

        /// <summary>Opens the shop at its gem section.</summary>
        public void ShowGemShop()
        {
            menu.mainScroll.GoToPanel(ScreenMain.Shop);
            menu.grpShop.ShowGem();
        }

        /// <summary>Opens the shop at its chest section.</summary>
        public void ShowChestShop()
        {
            menu.mainScroll.GoToPanel(ScreenMain.Shop);
            menu.grpShop.ShowChest();
        }
    }
}
