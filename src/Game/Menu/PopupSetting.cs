namespace WindingKeep.Menu;

/// <summary>Sound, music and language.</summary>
public sealed class PopupSetting : Popup<PopupSetting>
{
    const float RowHeight = 140, Step = 156;

    Label lblLanguage = null!;
    Toggle SoundToogle = null!, MusicToogle = null!;

    public static readonly Template Template = Define(popup =>
    {
        var content = popup.AddPanel(Localization.Get("PopupSetting_Title"), 3 * Step + 70, hasButtons: false).Content;
        var manager = GUIManager.Instance!;
        popup.SoundToogle = Row(content, 0, "Sound", Localization.Get("PopupSetting_Sound")).Row.AddToggle(648, 68, manager.SoundEnable, popup.OnSoundChange);
        popup.MusicToogle = Row(content, 1, "Music", Localization.Get("PopupSetting_Music")).Row.AddToggle(648, 68, manager.MusicEnable, popup.OnMusicChange);
        (var language, popup.lblLanguage) = Row(content, 2, "Language", Localization.Get(ConfigManager.language));
        language.Add<Button>().OnClick(static () => PopupSelectLanguage.Create());
        language.AddIconButton("Arrow", 628, 16, 96, 104, Tint.Blue, static () => PopupSelectLanguage.Create()).Object.Name = "ChangeLanguage";
        content.AddText(GameClient.Instance!.GetDisplayVersionString(), 0, 3 * Step + 6, 744, 56, Letters.Soft(36, TextAlign.Centre));
        (popup.SoundToogle.Object.Name, popup.MusicToogle.Object.Name) = ("SoundSwitch", "MusicSwitch");
    });

    static (SceneObject Row, Label Name) Row(SceneObject content, int place, string icon, string name)
    {
        var row = content.AddRow(0, place * Step, 744, RowHeight);
        row.AddIcon(icon, 68, 68, 76);
        return (row, row.AddText(name, 132, 38, 400, 60, Letters.Strong()));
    }

    public static PopupSetting Create() => Open();

    void OnSoundChange(bool isOn)
    {
        _guiManager.SoundEnable = isOn;
        Keep();
    }

    void OnMusicChange(bool isOn)
    {
        _guiManager.MusicEnable = isOn;
        Keep();
    }

    void Keep()
    {
        _guiManager.ApplySoundAndMusicSetting();
        _guiManager.SaveSoundAndMusicSetting();
    }
}
