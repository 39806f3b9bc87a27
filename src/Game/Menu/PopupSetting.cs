/*
 * Builds the settings popup as a list of rows and handles what they change. Switch makes the rows
 * for sound and music, whose handlers write to GUIManager and then call Keep to apply and save at
 * once. Way makes the rows that lead elsewhere: to the languages, a bug report or the privacy
 * form. Both place their rows through Row, counted from zero at the top.
 */
using System.Runtime.InteropServices;

namespace WindingKeep.Menu;

/// <summary>Settings for sound, music and language, and a way to report bugs.</summary>
public sealed class PopupSetting : Popup<PopupSetting>
{
    const float RowHeight = 140, Step = 156;

    Toggle SoundToogle = null!, MusicToogle = null!;

    public static readonly Template Template = Define(popup =>
    {
        // Asked once, so that the panel's height and the privacy row agree.
        var hasPrivacy = GoogleUMP.IsRequirePrivacyOption();
        var rows = hasPrivacy ? 5 : 4;
        // The extra 110 holds the two lines of 50 below the rows, which end at 104. Five rows make
        // 5 * 156 + 110 = 890, four make 734.
        var content = popup.AddPanel(Localization.Get("PopupSetting_Title"), rows * Step + 110, hasButtons: false).Content;
        var manager = GUIManager.Instance!;
        popup.SoundToogle = Switch(content, 0, "Sound", Localization.Get("PopupSetting_Sound"), manager.SoundEnable, popup.OnSoundChange);
        popup.MusicToogle = Switch(content, 1, "Music", Localization.Get("PopupSetting_Music"), manager.MusicEnable, popup.OnMusicChange);
        // Shows the current language by name, using its code as the text's key.
        Way(content, 2, "Language", Localization.Get(ConfigManager.language), "ChangeLanguage", static () => PopupSelectLanguage.Create());
        Way(content, 3, "Mail", Localization.Get("PopupSetting_ReportBug"), "ReportBug", static () => SendMail(""));
        if (hasPrivacy) Way(content, 4, "Info", Localization.Get("PopupSetting_Privacy"), "Privacy", static () => GoogleUMP.ShowPrivacyOptionsForm(null));
        content.AddText(Localization.Format("SUPPORT_ID", UserInfo.Current.GID), 0, rows * Step + 4, 744, 50, Letters.Soft(36, TextAlign.Centre));
        content.AddText(GameClient.Instance!.GetDisplayVersionString(), 0, rows * Step + 54, 744, 50, Letters.Soft(36, TextAlign.Centre));
        (popup.SoundToogle.Object.Name, popup.MusicToogle.Object.Name) = ("SoundSwitch", "MusicSwitch");
    });

    /// <summary>Adds a row with a switch. A press anywhere on the row changes it.</summary>
    static Toggle Switch(SceneObject content, int place, string icon, string name, bool isOn, Action<bool> changed)
    {
        var row = Row(content, place, icon, name).Row;
        var toggle = row.AddToggle(648, 68, isOn, changed);
        // The row only flips the toggle. Applying and saving are left to the handler given to the
        // toggle.
        row.Add<Button>().OnClick(() => toggle.IsOn = !toggle.IsOn);
        return toggle;
    }

    /// <summary>Adds a row that opens something when pressed anywhere.</summary>
    static void Way(SceneObject content, int place, string icon, string name, string button, Action go)
    {
        var row = Row(content, place, icon, name).Row;
        // The row and its arrow both get the action, so a press on either works. Only the arrow
        // carries the button's name.
        row.Add<Button>().OnClick(go);
        row.AddIconButton("Arrow", 628, 16, 96, 104, Tint.Blue, go).Object.Name = button;
    }

    /// <summary>Starts an e-mail to the support that already holds the player's ID and the game's version.</summary>
    public static void SendMail(string message)
    {
        var id = UserInfo.Current.GID;
        string[] lines =
        [
            $"Device Model: {RuntimeInformation.OSArchitecture} ", $"OS: {RuntimeInformation.OSDescription} ", $"ID: {id} ", $"UserID: {id} ",
            $"Game Version: {TarvikGameVersion.GetGameVersionString()} ", $"Bugs: {message}",
        ];
        WebPage.Write(ConfigManager.GetSupportMail(), Localization.Get("ReportBugSubject"), string.Join('\n', lines));
    }

    /// <summary>
    /// Rows are 140 high at steps of 156, which leaves a gap of 16. Place 3 starts at 468.
    /// </summary>
    static (SceneObject Row, Label Name) Row(SceneObject content, int place, string icon, string name)
    {
        var row = content.AddRow(0, place * Step, 744, RowHeight);
        row.AddIcon(icon, 68, 68, 76);
        return (row, row.AddText(name, 132, 38, 400, 60, Letters.Strong()));
    }

    public static PopupSetting Create() => Open();

    void OnSoundChange(bool isOn)
    {
        // The flag must be set before Keep, which takes no value and works with what the manager
        // holds.
        _guiManager.SoundEnable = isOn;
        Keep();
    }

    void OnMusicChange(bool isOn)
    {
        _guiManager.MusicEnable = isOn;
        Keep();
    }

    /// <summary>
    /// Saves on each change, so closing the popup needs no further step.
    /// </summary>
    void Keep()
    {
        _guiManager.ApplySoundAndMusicSetting();
        _guiManager.SaveSoundAndMusicSetting();
    }
}
