/*
 * Prepares a world for showing the game's interface: SetUp chooses the language, loads the configs
 * and creates the interface root and the client, and Show then opens a template in it.
 */
namespace WindingKeep.Workbench;

/// <summary>Sets up a world with the game's interface, and shows screens and popups in it.</summary>
static class Stage
{
    public static void SetUp(World world, string language)
    {
        if (!ConfigManager.SetLanguage(language)) throw new UsageException($"The game speaks {string.Join(", ", ConfigManager.supportLangues)}");
        ConfigManager.LoadConfigs_Client();
        world.Resources.Find<Template>("GUI/Root")!.Create();
        world.Create<GameClient>();
    }

    public static void Show(Template template)
    {
        // The path decides who opens the template. Screens go by their name without its prefix, so
        // ScreenShop is asked for as Shop.
        if (template.Path.StartsWith("Popups/")) PopupManager.instance!.GetPopup(template.Name);
        else if (template.Path.StartsWith("Screens/Screen")) GUIManager.Instance!.SetScreen(template.Name["Screen".Length..]);
        else template.Create();
    }
}
