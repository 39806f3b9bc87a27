namespace Tarvik.GUI;

/// <summary>Creates the layers of the interface: the screens, the bar above them, and the popups on top.</summary>
static class GameInterface
{
    const int SilverOrder = 5, PopupOrder = 20, FlightOrder = 25, TipOrder = 30;

    public static readonly Template Template = new("GUI/Root", root =>
    {
        root.Persistent = true;
        root.Add<CanvasHelper>();
        var manager = root.Add<GUIManager>();
        manager.screenContainer = Layer(root, "Screens", 0);
        LeaveRoomForBanner(manager.screenContainer);
        manager.topGroup = Layer(BelowNotch(root), "TopGroup", TopGroup.BarOrder);
        manager.topGroup.SetActive(false);
        manager.topGroup.Add<TopGroup>();
        var popups = Layer(root, "PopupContainer", PopupOrder);
        LeaveRoomForBanner(popups);
        manager.graphicRaycasterPopupContainer = popups.Add<RayCaster>();
        popups.Add<PopupManager>().Features = FeaturePopups.All;
        root.Add<PopupNotices>();
        root.Add<OpenHouse>();
        root.Add<BannerWatch>();
        Layer(root, "Flights", FlightOrder).Add<SpawnResourceController>(f => f.BelowPopups = Layer(root, "Silver", SilverOrder)).Object.Add<Winnings>();
        root.CreateChild("Pools").Add<PoolManager>(static p => p.startupPools.Add(new(SpawnResourceController.MostCoins, SpawnResourceController.Coins)));
        Layer(root, "Tips", TipOrder).Add<TextTip>();
    });

    static void LeaveRoomForBanner(SceneObject layer) =>
        layer.Add<TarvikAspectFitterAdBanner>(f => (f.HasBanner, f.aspectMode) = (HasBanner, AspectMode.FitInParent));

    static bool HasBanner() => TarvikAdsManager.instance.IsBannerIsShowing() && GameClient.Instance is { UInfo: { } account } && !account.IsHavePremium();

    /// <summary>
    /// Adds the area below a screen's notch. It is never deactivated, so that it notices every change of the screen even while the bar
    /// is hidden.
    /// </summary>
    static SceneObject BelowNotch(SceneObject root)
    {
        var room = root.CreateChild("SafeArea");
        room.Add<Rect>().Fill();
        room.Add<SafeAreaHelper>();
        return room;
    }

    static SceneObject Layer(SceneObject root, string name, int order)
    {
        var layer = root.CreateChild(name);
        layer.Add<Rect>().Fill();
        layer.Add<InterfaceRoot>().Order = order;
        return layer;
    }

    /// <summary>The templates of the interface's own popups.</summary>
    public static IEnumerable<Template> Templates =>
    [
        Template, PopupMessage.Template, PopupConfirm.Template, PopupConfirmUseVP.Template, PopupNetworkLoading.Template,
        PopupToS.Template, PopupReviewApp.Template, PopupFeedBack.Template, PopupLoginSocialFail.Template,
        PopupDownloadingAB.Template, PopupDataSync.Template,
    ];
}
