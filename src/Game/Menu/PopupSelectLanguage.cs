namespace WindingKeep.Menu;

/// <summary>The list of the game's languages, each in its own words.</summary>
public sealed class PopupSelectLanguage : Popup<PopupSelectLanguage>
{
    const float ButtonHeight = 136, Step = 152;

    public static readonly Template Template = Define(popup =>
    {
        var languages = ConfigManager.supportLangues;
        var content = popup.AddPanel(Localization.Get("PopupSelectLanguage_Title"), languages.Count * Step, hasButtons: false).Content;
        for (var i = 0; i < languages.Count; i++)
        {
            var language = languages[i];
            var colour = language == ConfigManager.language ? Tint.Green : Tint.Blue;
            content.AddButton(Localization.Get(language), 72, i * Step, 600, ButtonHeight, colour, () => popup.Choose(language)).Object.Name = language;
        }
    });

    public static PopupSelectLanguage Create() => OpenAbove();

    /// <summary>Sets the language and restarts the game, because all loaded texts are in the old one.</summary>
    void Choose(string language)
    {
        OnCloseBtnClick(false);
        if (language != ConfigManager.language && ConfigManager.SetLanguage(language)) GameClient.Instance!.RestartGame();
    }
}
