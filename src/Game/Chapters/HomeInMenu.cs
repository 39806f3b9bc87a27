namespace Tarvik.GUI.Pellix;

public static class HomeInMenu
{
    extension(ScreenMain menu)
    {
        public GroupChapter grpChapter => menu.Find<GroupChapter>();
    }
}
