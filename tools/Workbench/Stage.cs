namespace WindingKeep.Workbench;

/// <summary>A world with the interface's tree, ready to show something.</summary>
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
        if (template.Path.StartsWith("Popups/")) PopupManager.instance!.GetPopup(template.Name);
        else if (template.Path.StartsWith("Screens/Screen")) GUIManager.Instance!.SetScreen(template.Name["Screen".Length..]);
        else template.Create();
    }
}
