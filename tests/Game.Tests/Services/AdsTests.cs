/*
 * Checks that the advertisement manager, the consent flow and the controller for opening
 * advertisements answer their callers correctly. TestAds takes the place of the real service and
 * answers at once, later or not at all, and TestConsent does the same for the consent form. Watch
 * requests a video and notes in answers which of its three callbacks came. What TestAds has in
 * stock counts when it is given to the manager, so a test that changes the stock assigns the
 * service again.
 */
namespace WindingKeep.Tests;

/// <summary>Each request for a video gets exactly one answer, whatever the service does.</summary>
public sealed class AdsTests : InterfaceFixture
{
    /// <summary>Ends every advertisement with the set answer, or with none if that is null.</summary>
    sealed class TestAds : IAdsService
    {
        public AdResult? Answer { get; set; } = AdResult.Finished;
        public HashSet<AdKind> Has { get; } = [AdKind.Rewarded, AdKind.Interstitial, AdKind.Banner];
        public List<AdKind> Shown { get; } = [];
        public Action<AdResult>? Late { get; private set; }

        public void Begin(Action<bool> begun) => begun(true);

        public void Load(AdKind kind, Action<bool> loaded) => loaded(Has.Contains(kind));

        public void Show(AdKind kind, Action displayed, Action<AdResult> ended)
        {
            Shown.Add(kind);
            // Kept so that a test can deliver the answer after the manager has given up waiting.
            Late = ended;
            if (Answer is not { } answer) return;
            // A failed advertisement was never on screen, so displayed is left out. A banner is
            // displayed but never ends, since it stays until it is taken away.
            if (answer != AdResult.Failed) displayed();
            if (kind != AdKind.Banner) ended(answer);
        }
    }

    readonly TestAds service = new();
    readonly List<string> answers = [];

    public AdsTests() => Ads.Service = service;

    static TarvikAdsManager Ads => TarvikAdsManager.instance;

    void Watch(string placement = "refresh_shop") => Ads.ShowVideoAds(() => answers.Add("finished"), () => answers.Add("skipped"), () => answers.Add("failed"), placement);

    [Theory]
    [InlineData(AdResult.Finished, "finished", null)]
    [InlineData(AdResult.Skipped, "skipped", null)]
    [InlineData(AdResult.Failed, "failed", "watch_ads_fail")]
    [InlineData(null, "failed", "watch_ads_fail")]
    public void Every_video_ends_in_one_answer_and_the_next_one_can_be_seen(AdResult? answer, string told, string? message)
    {
        service.Answer = answer;
        Assert.True(Ads.IsCanShowVideo("refresh_shop"));
        Watch();
        if (answer is null)
        {
            // While the advertisement is open no other can be asked for, and the game is paused
            // and silent.
            Assert.Equal((false, true, 0f), (Ads.IsCanShowVideo("refresh_shop"), Ads.appPauseByAds, World.Sounds.Volume));
            Run(11);
            // The manager has by now given up within the 11 seconds and answered "failed". This
            // late "finished" must not add a second answer.
            service.Late!(AdResult.Finished);
        }
        Assert.Equal([told], answers);
        // Only whether message is null matters here: a failure tells the player something, a
        // skipped video doesn't.
        Assert.Equal(message is not null, PopupMessage.Instance is not null);
        Assert.Equal((true, false, 1f), (Ads.IsCanShowVideo("refresh_shop"), Ads.appPauseByAds, World.Sounds.Volume));

        service.Answer = AdResult.Finished;
        Watch();
        Assert.Equal([told, "finished"], answers);
    }

    [Fact]
    public void One_between_battles_takes_the_place_of_a_video_that_is_missing()
    {
        service.Has.Remove(AdKind.Rewarded);
        Ads.Service = service;
        Watch();
        // The caller still hears "finished", as if the rewarded video had been there.
        Assert.Equal([AdKind.Interstitial], service.Shown);
        service.Has.Clear();
        Ads.Service = service;
        Assert.False(Ads.IsCanShowVideo("refresh_shop"));
        Watch();
        Assert.Equal(["finished", "failed"], answers);
    }

    [Theory]
    [InlineData(true, "", true)]
    [InlineData(false, "", false)]
    [InlineData(true, "premium", false)]
    [InlineData(true, "VP_NoAds", false)]
    [InlineData(true, "revive", false)]
    [InlineData(true, "refresh_shop", true)]
    public void Between_battles_only_those_see_one_who_have_seen_none_and_bought_nothing(bool isOn, string reason, bool isShown)
    {
        KorvanRemoteConfig.instance.androidShowInter = isOn;
        var account = GameClient.Instance!.UInfo;
        if (reason == "premium") account.premiumData = new PremiumData { expireTime = TimeUtils.Now.AddHours(1) };
        else if (reason == "VP_NoAds") account.ListVPTT = [new VPTT { Name = reason, Quantity = 1 }];
        else if (reason.Length > 0) Watch(reason);
        service.Shown.Clear();
        Ads.ShowInterAds(() => answers.Add("on"), "PopupEndGame");
        // The game goes on through the callback whether or not something was shown. Only the last
        // answer is compared, because Watch may have added "finished" before it.
        Assert.Equal((isShown, "on"), (service.Shown.Contains(AdKind.Interstitial), answers[^1]));

        // A video in the battle spares the player one advertisement only, and a failed one doesn't stop the game.
        service.Answer = AdResult.Failed;
        Ads.ShowInterAds(() => answers.Add("again"), "PopupEndGame");
        Assert.Equal((1, null), (answers.Count(static a => a == "again"), PopupMessage.Instance));
        // The first call showed nothing after a revive, so an interstitial in Shown can only come
        // from the second call.
        if (reason == "revive") Assert.Contains(AdKind.Interstitial, service.Shown);
    }

    [Fact]
    public void A_banner_is_shown_until_its_player_has_premium()
    {
        KorvanRemoteConfig.instance.isBannerAds = true;
        Run(3);
        Assert.True(Ads.IsBannerIsShowing());
        GameClient.Instance!.UInfo.premiumData = new PremiumData { expireTime = TimeUtils.Now.AddHours(1) };
        // Premium isn't noticed at the moment it is set, so the banner gets some time to go away.
        Run(1.5);
        Assert.False(Ads.IsBannerIsShowing());
    }

    sealed class TestConsent(bool isKnown, string? error, string? formError, bool isAllowed) : IConsentService
    {
        bool isAsked;

        /// <summary>
        /// Consent counts only once the form was shown, whereas isKnown stands for an answer from
        /// an earlier session that holds from the beginning.
        /// </summary>
        public bool IsObtained => isAsked && isAllowed;
        public bool CanRequestAds => isKnown || IsObtained;
        public bool NeedsPrivacyOptions => true;
        public void Update(GoogleUMPDebugSetting? testers, Action<string?> done) => done(error);
        public void ShowPrivacyOptions(Action<string?> done) => done(formError);

        public void ShowFormIfRequired(Action<string?> done)
        {
            isAsked = true;
            done(formError);
        }
    }

    [Theory]
    [InlineData(false, null, null, true, true, 1)]
    [InlineData(true, null, null, true, true, 2)]
    [InlineData(false, null, null, false, false, 0)]
    [InlineData(false, "offline", null, true, false, 0)]
    [InlineData(true, "offline", null, true, false, 1)]
    [InlineData(false, null, "no form", false, false, 0)]
    public void The_player_is_asked_before_anything_is_shown_or_measured(bool isKnown, string? error, string? formError, bool isAllowed, bool informed, int allowed)
    {
        GoogleUMP.Service = new TestConsent(isKnown, error, formError, isAllowed);
        var (told, times) = (new List<bool>(), 0);
        GoogleUMP.StartRequest(told.Add, () => times++);
        Assert.Equal([informed], told);
        // Advertisements may be allowed twice: at once from a known answer and again after the
        // form. With (true, "offline") only the first happens, so the count is 1 although the
        // player wasn't informed.
        Assert.Equal(allowed, times);
        var isDismissed = false;
        GoogleUMP.ShowPrivacyOptionsForm(() => isDismissed = true);
        // The callback comes even when the form reports an error, so whoever opened the options
        // isn't left waiting.
        Assert.Equal((true, true, false), (isDismissed, GoogleUMP.IsRequirePrivacyOption(), GoogleUMP.GetConsentValue(GoogleUMP.IS_CONSENT_VALUE)));
    }

    /// <summary>The game itself never shows such advertisements: nothing in it uses the controller.</summary>
    [Fact]
    public void An_advertisement_for_the_start_is_replaced_when_it_is_used_and_never_shown_when_it_is_old()
    {
        var now = new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
        // The clock reads the variable now, so assigning to it later moves the world's time.
        World.WallClock = () => now;
        service.Has.Add(AdKind.AppOpen);
        var opening = new AppOpenAdController(service);
        // Comes before OnGMAInited and must show nothing. Shown would otherwise hold two entries
        // at the end.
        opening.ShowAppOpenAd();
        opening.OnGMAInited();
        opening.ShowAppOpenAd();
        Assert.Equal((true, now), (opening.IsAdAvailable, opening.LastShowAppOpen));
        // After four hours the replacement is too old, so Shown still has only the first one.
        now = now.AddHours(4);
        opening.ShowAppOpenAd();
        Assert.Equal([AdKind.AppOpen], service.Shown);
    }
}
