namespace Tarvik.GUI.Pellix;

/// <summary>The ways into the shop.</summary>
public static class ShopInMenu
{
    extension(ScreenMain menu)
    {
        public GroupShop grpShop => menu.Find<GroupShop>();

        /// <summary>To where gold is sold.</summary>
        public void ShowGoldShop()
        {
            menu.mainScroll.GoToPanel(ScreenMain.Shop);
            menu.grpShop.ShowGold();
        }

        /// <summary>To where gems are sold.</summary>
        public void ShowGemShop()
        {
            menu.mainScroll.GoToPanel(ScreenMain.Shop);
            menu.grpShop.ShowGem();
        }

        /// <summary>To where chests are sold.</summary>
        public void ShowChestShop()
        {
            menu.mainScroll.GoToPanel(ScreenMain.Shop);
            menu.grpShop.ShowChest();
        }
    }
}
