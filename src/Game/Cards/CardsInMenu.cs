/*
 * Finds the menu's card and talent places anew on each access.
 */
namespace Tarvik.GUI.Pellix;

public static class CardsInMenu
{
    extension(ScreenMain menu)
    {
        public GroupCard grpCard => menu.Find<GroupCard>();
        public GroupClan grpTalent => menu.Find<GroupClan>();
    }
}
