using WindingKeep.Engine;

namespace Tarvik.GUI;

/// <summary>The terms, asked about once per device before the player signs in.</summary>
public sealed class PopupToS : Popup<PopupToS>
{
    const string Setting = "TOS";

    const float TextHeight = 200, LinkHeight = 100, LinkStep = 112;

    public static readonly Template Template = Define(popup =>
    {
        // A page that does not exist yet has no button.
        var pages = new[] { ("PopupToS_Terms", "TOS_url_tos"), ("PopupToS_Privacy", "TOS_url_policy") }.Where(p => WebPage.IsSafe(Localization.Get(p.Item2))).ToArray();
        var panel = popup.AddPanel(Localization.Get("PopupToS_Title"), TextHeight + pages.Length * LinkStep, hasClose: false);
        panel.Content.AddText(Localization.Get("PopupToS_Text"), 12, 0, 720, TextHeight, Letters.Dark(42, TextAlign.Centre), wraps: true);
        for (var i = 0; i < pages.Length; i++)
        {
            var (name, address) = pages[i];
            panel.Content.AddButton(Localization.Get(name), 152, TextHeight + i * LinkStep, 440, LinkHeight, Tint.Blue, () => WebPage.Open(Localization.Get(address)));
        }
        panel.AddMainButton(Localization.Get("PopupToS_Accept"), () => popup.OnCloseBtnClick(true));
    });

    /// <summary>1 once the terms were accepted.</summary>
    public static int GetTOSPref() => World.Current.Settings.GetInt(Setting);

    public static PopupToS Create() => OpenAgain();

    /// <summary>Closing the page accepts the terms; whoever waits for it hears of <see cref="PopupBase.onPopupClosed"/>.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        World.Settings.Set(Setting, 1);
        base.OnCloseBtnClick(false);
    }
}
