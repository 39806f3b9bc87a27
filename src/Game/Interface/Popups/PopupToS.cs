namespace Tarvik.GUI;

/// <summary>
/// Asks the player once per device to accept the terms, before signing in. It shows their texts itself, or opens the browser if
/// there is an address for them.
/// </summary>
public sealed class PopupToS : Popup<PopupToS>
{
    const string Setting = "TOS";
    const float Left = 12, Width = 720, QuestionHeight = 170, LinkWidth = 352, LinkHeight = 116, Below = 24;

    PopupPanel panel = null!;
    SceneObject grpTos = null!, grpDetail = null!;
    Label detail = null!;
    KitButton acceptBtn = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.panel = popup.AddPanel(Localization.Get("PopupToS_Title"), 0, hasClose: false);
        popup.grpTos = panel.Content.AddFilled("Question");
        popup.grpTos.AddText(Localization.Get("PopupToS_Text"), Left, 0, Width, QuestionHeight, Letters.Dark(42, TextAlign.Centre), wraps: true);
        popup.AddLink("Terms", Left, popup.OnTOSClick);
        popup.AddLink("Privacy", Left + Width - LinkWidth, popup.OnPolicyClick);
        popup.grpDetail = panel.Content.AddFilled("Detail");
        popup.detail = popup.grpDetail.AddText("", Left, 0, Width, 100, Letters.Dark(40), wraps: true);
        popup.acceptBtn = panel.AddMainButton("", popup.OnMainButton);
        popup.ShowQuestion();
    });

    void AddLink(string name, float left, Action clicked) =>
        grpTos.AddButton(Localization.Get($"PopupToS_{name}"), left, QuestionHeight, LinkWidth, LinkHeight, Tint.Blue, clicked).Object.Name = name;

    /// <summary>1 once the terms were accepted.</summary>
    public static int GetTOSPref() => World.Current.Settings.GetInt(Setting);

    public static PopupToS Create()
    {
        var popup = OpenAgain();
        popup.ShowQuestion();
        return popup;
    }

    public void OnTOSClick() => Read("TOS_url_tos", "Terms");

    public void OnPolicyClick() => Read("TOS_url_policy", "Privacy");

    void Read(string address, string page)
    {
        if (WebPage.IsSafe(Localization.Get(address))) WebPage.Open(Localization.Get(address));
        else ShowPage(Localization.Get($"PopupToS_{page}"), Localization.Get($"PopupToS_{page}Text"));
    }

    void ShowQuestion()
    {
        Turn(isQuestion: true, Localization.Get("PopupToS_Title"), QuestionHeight + LinkHeight);
        acceptBtn.Text = Localization.Get("PopupToS_Accept");
    }

    void ShowPage(string title, string text)
    {
        detail.Text = text;
        var height = detail.PreferredHeight;
        detail.Object.PutAt(Left, 0, Width, height);
        Turn(isQuestion: false, title, height);
        acceptBtn.Text = Localization.Get("ok");
    }

    void Turn(bool isQuestion, string title, float height)
    {
        grpTos.SetActive(isQuestion);
        grpDetail.SetActive(!isQuestion);
        panel.TitleText = title;
        panel.ContentHeight = height + Below;
    }

    void OnMainButton()
    {
        if (grpDetail.Active) ShowQuestion();
        else OnCloseBtnClick(true);
    }

    /// <summary>Goes back from a text to the question. On the question, it closes the popup.</summary>
    public override void OnBackBtnClick()
    {
        if (grpDetail.Active) ShowQuestion();
        else base.OnBackBtnClick();
    }

    /// <summary>Accepts the terms and closes the popup. Listen to <see cref="PopupBase.onPopupClosed"/> to go on after that.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        World.Settings.Set(Setting, 1);
        base.OnCloseBtnClick(false);
    }
}
