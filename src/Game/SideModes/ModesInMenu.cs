/*
 * Gives the main menu its GroupEvent by searching for it on every access.
 */
namespace Tarvik.GUI.Pellix;

public static class ModesInMenu
{
    extension(ScreenMain menu)
    {
        public GroupEvent grpEvent => menu.Find<GroupEvent>();
    }
}
