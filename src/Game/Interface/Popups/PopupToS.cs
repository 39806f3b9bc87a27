using WindingKeep.Engine;

namespace Tarvik.GUI;

/// <summary>The terms, asked about once per device before the player signs in.</summary>
public sealed class PopupToS : Popup<PopupToS>
{
    const string Setting = "TOS";
    const float LeastText = 150, LinkHeight = 104, LinkStep = 120, LeastDetail = 330;

    SceneObject grpTos = null!, grpDetail = null!;
    KitButton acceptBtn = null!;

    public static readonly Template Template = Define(popup =>
    {
        // A page that does not exist yet has no button.
        var links = new[] { ("PopupToS_Terms", "TOS_url_tos"), ("PopupToS_Privacy", "TOS_url_policy") }.Where(p => WebPage.IsSafe(Localization.Get(p.Item2))).ToArray();
        var linksHeight = (links.Length + 1) * LinkStep;
        var height = MathF.Max(LeastDetail, LeastText + linksHeight);
        var panel = popup.AddPanel(Localization.Get("PopupToS_Title"), height, hasClose: false);
        popup.grpTos = panel.Content.AddFilled("Terms");
        AddLine(popup.grpTos, "PopupToS_Text", height - linksHeight);
        foreach (var (i, (name, address)) in links.Index()) AddLink(popup.grpTos, height - linksHeight + i * LinkStep, name, () => WebPage.Open(Localization.Get(address)));
        AddLink(popup.grpTos, height - LinkStep, "PopupToS_More", popup.OnDetailClick);
        popup.grpDetail = panel.Content.AddFilled("Detail");
        AddLine(popup.grpDetail, "PopupToS_Detail", height);
        popup.acceptBtn = panel.AddMainButton("", popup.OnMainButton);
        popup.ShowPage(detail: false);
    });

    static void AddLine(SceneObject page, string key, float height) =>
        page.AddText(Localization.Get(key), 12, 0, 720, height, Letters.Dark(40, TextAlign.Centre), wraps: true);

    static void AddLink(SceneObject page, float top, string key, Action clicked) =>
        page.AddButton(Localization.Get(key), 172, top, 400, LinkHeight, Tint.Blue, clicked);

    /// <summary>1 once the terms were accepted.</summary>
    public static int GetTOSPref() => World.Current.Settings.GetInt(Setting);

    public static PopupToS Create()
    {
        var popup = OpenAgain();
        popup.ShowPage(detail: false);
        return popup;
    }

    public void OnDetailClick() => ShowPage(detail: true);

    void ShowPage(bool detail)
    {
        grpTos.SetActive(!detail);
        grpDetail.SetActive(detail);
        acceptBtn.Text = Localization.Get(detail ? "ok" : "PopupToS_Accept");
    }

    void OnMainButton()
    {
        if (grpDetail.Active) ShowPage(detail: false);
        else OnCloseBtnClick(true);
    }

    /// <summary>Leads from the details to the question, and from there on.</summary>
    public override void OnBackBtnClick()
    {
        if (grpDetail.Active) ShowPage(detail: false);
        else base.OnBackBtnClick();
    }

    /// <summary>Closing the page accepts the terms; whoever waits for it hears of <see cref="PopupBase.onPopupClosed"/>.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        World.Settings.Set(Setting, 1);
        base.OnCloseBtnClick(false);
    }
}
