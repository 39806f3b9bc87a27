/*
 * Keeps the chosen number in stars and shows the OK button only after a choice, so a press on it
 * finds one to five. Five opens a web page, fewer only close the popup. Closing also moves the
 * popup queue on.
 */
namespace Tarvik.GUI;

/// <summary>Asks for a rating of one to five stars. Five stars open the store.</summary>
public sealed class PopupReviewApp : Popup<PopupReviewApp>
{
    const int Best = 5;

    readonly Image[] starBtnImg = new Image[Best];
    KitButton okBtn = null!;
    int stars;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupReviewApp_Title"), 300);
        panel.Content.AddText(Localization.Get("PopupReviewApp_Text"), 12, 0, 720, 130, Letters.Dark(40, TextAlign.Centre), wraps: true);
        for (var i = 0; i < Best; i++) popup.AddStar(panel.Content, i);
        popup.okBtn = panel.AddMainButton(Localization.Get("ok"), popup.OK);
        popup.okBtn.Object.SetActive(false);
    });

    void AddStar(SceneObject content, int number)
    {
        var star = content.AddBox("Star", 32 + number * 140, 150, 120, 120);
        starBtnImg[number] = star.AddIcon("Star", 60, 60, 116);
        starBtnImg[number].Look = Look.Grey;
        // The parameter gives each star its own number. A lambda in the template's loop would
        // share i, which is 5 after the loop, so all stars would choose 6.
        star.Add<Button>().Clicked = () => ChooseStar(number + 1);
    }

    public static PopupReviewApp Create() => Open();

    public void ChooseStar(int i)
    {
        stars = i;
        _guiManager.PlaySound("button_click");
        // With i = 3, stars 0, 1 and 2 light up and 3 and 4 turn grey, so a lower choice takes
        // back a higher one.
        for (var star = 0; star < Best; star++) starBtnImg[star].Look = star < i ? Look.Normal : Look.Grey;
        okBtn.Object.SetActive(true);
    }

    public void OK()
    {
        if (stars == Best) WebPage.Open(ConfigManager.GetAndroidURL());
        OnCloseBtnClick(false);
    }

    /// <summary>
    /// The back key still comes here, so it closes neither this popup nor one below it.
    /// </summary>
    public override void OnBackBtnClick() { }

    public override void OnCloseBtnClick(bool playSound)
    {
        // Opens the next queued popup before this one hides.
        PopupManager.instance!.ClosePopupInQueue(FeatureType.ReviewApp);
        base.OnCloseBtnClick(true);
    }
}
