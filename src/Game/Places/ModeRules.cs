/*
 * Builds the contents of a rules popup from top to bottom, measuring the text so that the panel's
 * height fits it.
 */
namespace WindingKeep.Places;

/// <summary>Explains a game mode: its banner, a few words and a button.</summary>
public static class ModeRules
{
    const float Width = 744, BannerHeight = 340, TextTop = 376, Margin = 12;

    public static void AddRules(this PopupBase popup, string title, string banner, string text)
    {
        var panel = popup.AddPanel(title, TextTop);
        panel.Content.AddScene("banners/" + banner, -Margin, 0, Width + 2 * Margin, BannerHeight, turns: true, focus: 0.92f, corners: 1.1f);
        var label = panel.Content.AddText(text, Margin, TextTop, Width - 2 * Margin, 400, Letters.Dark(38, TextAlign.Centre), wraps: true);
        // The 400 passed above is only provisional. The wrapped text is measured at its final
        // width, then label and panel take that height, so a measured 250 gives a panel of 376 +
        // 250 + 16 = 642.
        var height = label.PreferredHeight;
        label.Object.PutAt(Margin, TextTop, Width - 2 * Margin, height);
        panel.ContentHeight = TextTop + height + 16;
        panel.AddMainButton(Localization.Get("BtnOk"), () => popup.OnCloseBtnClick(true)).Object.Name = "GotIt";
    }
}
