namespace WindingKeep.Menu;

/// <summary>The languages that the game speaks, each by its own name.</summary>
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

    /// <summary>Everything shown and loaded is in the old language: the game starts again.</summary>
    void Choose(string language)
    {
        OnCloseBtnClick(false);
        if (language != ConfigManager.language && ConfigManager.SetLanguage(language)) GameClient.Instance!.RestartGame();
    }
}
