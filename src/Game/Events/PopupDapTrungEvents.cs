/*
 * Supplies the egg house's contents to the shared paged event popup: a board of eggs, a shop with
 * offers, and a counter of opened eggs. Build creates these parts without data, and Create passes
 * the player's record to Begin. The overrides then fill the parts from a given record, or send
 * claims and shop visits to the client under the current event's id.
 */
namespace WindingKeep.Events;

/// <summary>The egg house: its tasks bring hammers, and each smashed egg gives a prize.</summary>
public sealed class PopupDapTrungEvents : PagedEventPopup<PopupDapTrungEvents, GamerDapTrungEventData>
{
    const float Top = 170, BannerTop = 26;

    GroupDapTrungEvent board = null!;
    GameEventGroupOffer<OfferDapTrungEvent> grpShop = null!;
    Label eggs = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var (market, offers) = Build("Hatchery", "1A9488", Localization.Get("Event_Eggs"), Top, BannerTop,
            ("LabelTimeEndPrizes", "LabelTimeEndPrizesOver"), $"<sprite name=\"Preview\"> {Localization.Get("Event_Prizes")}", OnClickShowRewardDapTrung);
        (board, grpShop) = (GroupDapTrungEvent.Create(market), new(offers));
        eggs = Panel.Object.AddCounter("Egg", "", 316, BannerTop + PurseBelow, 200);
        // The button sits on the label's parent, so the whole counter reacts. The record is looked
        // up at the tap, since there is none yet during Build.
        eggs.Object.Parent!.Add<Button>().OnClick(() => SayEggsLeft(data!));
    }

    public static PopupDapTrungEvents Create(GamerDapTrungEventData data) => Open(popup => popup.Begin(data));

    /// <summary>
    /// Shared with the smash popup, which shows the same message when it refuses for lack of eggs.
    /// </summary>
    internal static void SayEggsLeft(GamerDapTrungEventData house) => PopupMessage.Create(MessagePopupType.TEXT, Localization.Format("Event_EggsLeft", house.SoLuotDapTrung()));

    protected override EventFace FaceOf(GamerDapTrungEventData shown) => new(shown.Localization, shown.BGColor, shown.VPName, shown.Tasks, shown.Shops);
    protected override List<GamerDapTrungEventData>? Known => UserInfo.Current.ListDapTrungEvents;

    protected override void ShowMarket(GamerDapTrungEventData shown)
    {
        board.Init(shown);
        eggs.Text = Localization.Format("LabelValuePerMax", shown.OpenedEggs, shown.CanOpenEggs);
    }

    protected override void ShowOffers(GamerDapTrungEventData shown) => grpShop.Init(shown.Shops, shown.ID);
    /// <summary>
    /// The same test that enables the smash button, so the alert appears when an egg can be smashed
    /// right now.
    /// </summary>
    protected override bool HasMarketAlert(GamerDapTrungEventData shown) => shown.CanDapTrung(UserInfo.Current);
    protected override bool IsShopSeen => GameClient.Instance!.IsOpenedDapTrungEvent(GetEventID());
    protected override void SeeShop() => GameClient.Instance!.OnOpenShopDapTrungEvent(GetEventID());
    protected override void ClaimTask(int place) => GameClient.Instance!.RequestClaimNhiemVuDapTrungEvent(GetEventID(), place);

    void OnClickShowRewardDapTrung()
    {
        // Keeps a second tap from opening another list on top of the first.
        if (PopupShowRewardDapTrung.Instance == null) PopupShowRewardDapTrung.Creat(data!.DapTrungCfg, data.DapTrungDatas);
    }
}
