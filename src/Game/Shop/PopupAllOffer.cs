/*
 * Builds the stall around an OfferList and decides when the home screen offers it. The template
 * makes the panel and its decoration and gives the panel to the list, which from then on sets its
 * height. AtHome and CheckOfferAlert read the account and the seen marks in the settings, and
 * Creat writes those marks before it opens the stall.
 */
namespace WindingKeep.Shop;

/// <summary>The merchant's stall with all packages that are offered to the player.</summary>
public sealed class PopupAllOffer : Popup<PopupAllOffer>
{
    static readonly SKColor wood = new(0xFFA8643E), shade = new(0xFF5E3530);

    OfferList list = null!;

    public static readonly Template Template = Define(popup =>
    {
        // The height is 0 here because OfferList.Stretch sets the real one. Both use the same
        // highest top.
        var panel = popup.AddPanel(Localization.Get("PopupAllOffer_Title"), 0, isWide: true, hasButtons: false, highestTop: OfferList.Highest);
        var stall = panel.Object;
        var inside = stall.AddShade(25, 25, 966, 100, wood, 26);
        inside.Rect.Fill(25, 25, 25, 39);
        inside.Below = shade;
        var awning = stall.AddPictureWindow("ui/awning", 26, 26, 964, 128, 25);
        (inside.Object.SiblingIndex, awning.Object.SiblingIndex) = (1, 2);
        var edge = stall.AddBox("Edge", 0, 0, stall.Rect!.Width, 0);
        (edge.Rect!.AnchorMin, edge.Rect.AnchorMax, edge.Rect.AnchoredPosition) = (new(0.5f, 0), new(0.5f, 0), new(0, 14));
        edge.AddPurse(stall.Rect.Width / 2, 0);
        popup.list = stall.Add<OfferList>(list => list.Build(panel));
    });

    public static IEnumerable<HomeButton> AtHome(UserInfo account) => account.ListOffers?.Exists(IsListed) == true
        ? [new("Offers", Localization.Get("Home_Offers"), static () => Creat()) { HasAlert = CheckOfferAlert(account), IsQuiet = true }] : [];

    static bool IsListed(OfferStoreData offer) => offer.Type is OfferType.BoosterOffer or OfferType.ChapterOffer;

    /// <summary>True when there is a limited offer that the player hasn't seen today.</summary>
    public static bool CheckOfferAlert(UserInfo account) => account.ListOffers?.Exists(offer => offer.Type == OfferType.BoosterOffer
        && World.Current.Settings.GetString(SeenKey(offer, account)) != TimeUtils.DayOfYear) == true;

    static string SeenKey(OfferStoreData offer, UserInfo account) => PlayePrefKey.Of(offer.PackageName, account) + "_AlertCount";

    /// <summary>Opens the stall and marks all offers as seen today.</summary>
    public static PopupAllOffer Creat()
    {
        var account = UserInfo.Current;
        foreach (var offer in account.ListOffers ?? [])
            if (IsListed(offer)) World.Current.Settings.Set(SeenKey(offer, account), TimeUtils.DayOfYear);
        return Open();
    }

    public void ShowLimited() => list.Tabs.Selected = 0;

    /// <summary>
    /// The numbers 0 and 1 are the tab positions that OfferList.ShowPage expects.
    /// </summary>
    public void ShowUnlimited() => list.Tabs.Selected = 1;
}
