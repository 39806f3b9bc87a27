namespace WindingKeep.Battle;

/// <summary>A wheel of fortune that announces the event between two waves. Closing it, at any moment, opens that event.</summary>
public sealed class PopupRandomEvent : Popup<PopupRandomEvent>
{
    const float ContentHeight = 470, Middle = 372, ReelHeight = 300, IconY = 170, IconWidth = 290, NameTop = 340, SettleAfter = 1.5f;

    BattleOffer offer = null!;
    EventReel reel = null!;
    SceneObject grpRollVisual = null!, grpResult = null!;
    KitButton goOn = null!;
    Image icon = null!;
    Label lbEventName = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupRandomEvent_Title"), ContentHeight, ribbon: Tint.Purple, hasClose: false);
        popup.grpRollVisual = panel.Content.AddBox("Rolling", 0, (ContentHeight - ReelHeight) / 2, 744, ReelHeight);
        popup.reel = EventReel.Create(popup.grpRollVisual);
        var result = popup.grpResult = panel.Content.AddBox("Result", 0, 0, 744, ContentHeight);
        result.AddPicture("ui/rays", Middle, IconY, 560);
        popup.icon = result.AddIcon("Forge", Middle, IconY, IconWidth);
        popup.lbEventName = result.AddText("", 0, NameTop, 744, 100, Letters.Strong(60, TextAlign.Centre));
        popup.goOn = panel.AddMainButton(Localization.Get("Btn_Continue"), () => popup.OnCloseBtnClick(false));
        popup.goOn.Object.Name = "Continue";
        result.SetActive(false);
        popup.goOn.Object.SetActive(false);
    });

    public static PopupRandomEvent Create(BattleOffer offer) => Open(popup => popup.Init(offer));

    void Init(BattleOffer comes)
    {
        offer = comes;
        icon.SetPicture("icons/" + offer.Kind);
        lbEventName.Text = Localization.Get(offer.Kind.ToString());
        QuarnTools.PlaySound("Rolling");
        reel.Roll(offer.Kind);
        Delay.Real(this, SettleAfter, static () => QuarnTools.PlaySound("button_click"));
        Delay.Real(this, EventReel.Seconds, ShowResult);
    }

    void ShowResult()
    {
        QuarnTools.PlaySound("Rolled");
        grpRollVisual.SetActive(false);
        grpResult.SetActive(true);
        icon.Object.DropIn();
        goOn.Object.SetActive(true);
        goOn.Object.DropIn();
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        OfferPopups.ShowWon(offer);
        base.OnCloseBtnClick(playSound: true);
    }
}
