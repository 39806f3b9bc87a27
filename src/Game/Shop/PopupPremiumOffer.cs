/*
 * Sells premium time and keeps the display in step with the account while the popup is open. Build
 * creates the panel and two PremiumPack cards once, and Create then calls Refill to fill them.
 * Refill runs again through AccountView when the account changes, and compares the end of premium
 * with the one shown before to notice an extension. Between those calls OnUpdate only renews the
 * remaining time, which the home screen's button shows too.
 */
namespace WindingKeep.Shop;

/// <summary>Offers premium: its advantages, the remaining time and two packages that extend it.</summary>
public sealed class PopupPremiumOffer : Popup<PopupPremiumOffer>
{
    const float Width = 744, StageHeight = 420, Height = 1272, CardsTop = 780, CardWidth = 364, PurseTop = 1242, LookEvery = 0.5f;

    static readonly SKColor above = new(0xFF8A3FE6), below = new(0xFF3F1F8E);

    readonly List<PremiumPack> packs = [];
    Label txtBuyNow = null!;
    Image vipImg = null!;
    SceneObject premiumdayImg = null!, confesti = null!;
    /// <summary>
    /// The end of premium at the last Refill. A later end means that premium has been extended.
    /// </summary>
    DateTime shownEnd;
    /// <summary>
    /// Seconds until the text is renewed. It starts at 0, so the first OnUpdate renews it at once.
    /// </summary>
    float timeInterval;

    /// <summary>
    /// Without premium data this is the earliest possible date, so it counts as expired.
    /// </summary>
    static DateTime End => UserInfo.Current.premiumData?.expireTime ?? default;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var content = this.AddPanel(Localization.Get("PopupPremiumOffer_Title"), Height, ribbon: Tint.Gold, hasButtons: false).Content;
        var stage = content.AddStage(0, 0, Width, StageHeight, above, below, 1);
        stage.AddPicture("ui/cushion", Width / 2, 296, 460);
        vipImg = stage.AddIcon("Premium", Width / 2, 164, 262);
        txtBuyNow = content.AddPlate("", 182, 382, 380, 76, Tint.Legendary);
        // The plate that carries the label. ShowConfesti scales it together with its text.
        premiumdayImg = txtBuyNow.Object.Parent!;
        content.AddIcon("Gift", Width / 2 - 120, 540, 112);
        content.AddIcon("TheLuc", Width / 2 + 120, 540, 112);
        content.AddText(Localization.Get("PopupPremiumOffer_Text"), 10, 604, Width - 20, 150, Letters.Dark(38, TextAlign.Centre), wraps: true);
        packs.Add(new PremiumPack(content, 0, "PremiumOffer_1", Tint.Epic, "Gem_1"));
        // The second card begins at 744 - 364 = 380, which leaves 16 between the two.
        packs.Add(new PremiumPack(content, Width - CardWidth, "PremiumOffer_2", Tint.Legendary, "Gem_2"));
        content.AddPurse(Width / 2, PurseTop);
        confesti = stage.AddBox("Confetti", Width / 2, StageHeight / 2, 0, 0);
        // Stays off until ShowConfesti switches it on.
        confesti.SetActive(false);
        confesti.Add<Confetti>();
        Object.Add<AccountView>().Changed = Refill;
    }

    public static IEnumerable<HomeButton> AtHome(UserInfo account) =>
        [new("Premium", account.IsHavePremium() ? TimeLeft() : Localization.Get("PopupPremiumOffer_Title"), static () => Create()) { Opens = EventModeType.Premium }];

    public static PopupPremiumOffer Create()
    {
        var popup = Open();
        // Must be set before Refill. With the field's default date, a premium player would see the
        // celebration at each opening.
        popup.shownEnd = End;
        popup.Refill();
        return popup;
    }

    /// <summary>Shows the packages and the remaining time, and celebrates when premium has been extended.</summary>
    void Refill()
    {
        foreach (var pack in packs) pack.LoadFreeTrialObj();
        UpdateTextBuyNow();
        // An unchanged or earlier end doesn't celebrate.
        if (End > shownEnd) ShowConfesti();
        shownEnd = End;
    }

    protected override void OnUpdate()
    {
        // Counts down in real time and looks at the clock every half second instead of every
        // frame.
        if ((timeInterval -= World.Time.RealDelta) > 0) return;
        timeInterval = LookEvery;
        UpdateTextBuyNow();
    }

    void UpdateTextBuyNow() => txtBuyNow.Text = TimeLeft();

    static string TimeLeft()
    {
        var left = End - ServerClock.Now;
        // Days are rounded up: 2 days and 3 hours show as 3 days. Under one day the text changes
        // to hours and minutes, so 23:40 left shows 23 and 40. Nothing left, or no premium at all,
        // gives the invitation to buy.
        return left <= TimeSpan.Zero ? Localization.Get("Buynow")
            : left.TotalDays >= 1 ? Localization.Format("RemainingDays", (int)Math.Ceiling(left.TotalDays))
            : Localization.Format("RemainingHours", left.Hours, left.Minutes);
    }

    public void ShowConfesti()
    {
        // Switching it off first makes the effect start anew when it is still on from an earlier
        // extension.
        confesti.SetActive(false);
        confesti.SetActive(true);
        Tween.PunchScale(vipImg.Object, new(0.2f), 2.5f, 5).InRealTime();
        Tween.PunchScale(premiumdayImg, new(0.2f), 1.5f, 4).InRealTime();
    }

    /// <summary>
    /// Ignores the argument, so closing asks for the sound whatever the caller passes.
    /// </summary>
    public override void OnCloseBtnClick(bool playSound) => base.OnCloseBtnClick(true);

    /// <summary>A package of premium days with gems. It is shown only while the account holds the offer.</summary>
    sealed class PremiumPack
    {
        readonly string package;
        readonly SceneObject card;
        readonly Label days, gems;
        readonly ButtonIAP buy;

        public PremiumPack(SceneObject content, float left, string package, string colour, string icon)
        {
            this.package = package;
            card = content.AddBox(package, left, CardsTop, CardWidth, 412);
            card.AddFrame("slot", 0, 0, CardWidth, 350, colour, 1.2f);
            days = card.AddText("", 20, 24, CardWidth - 40, 84, Letters.Bright(60));
            card.AddIcon(icon, CardWidth / 2, 186, 150);
            gems = card.AddText("", 40, 222, CardWidth - 80, 76, Letters.Bright(48) with { Colour = Ink.Gold });
            buy = card.AddButton("", 32, 292, CardWidth - 64, 120, Tint.Yellow, size: 50).Object.Add<ButtonIAP>();
        }

        /// <summary>
        /// Called at each Refill, so a card can disappear or come back while the popup is open.
        /// </summary>
        public void LoadFreeTrialObj()
        {
            var offer = OfferGoods.Find(OfferType.PremiumOffer, package);
            card.SetActive(offer is not null);
            // Covers a missing offer as well as an offer without a config. Texts and button then
            // stay as they were.
            if (offer?.GetConfig() is not { } design) return;
            days.Text = Localization.Format("days", design.Content.GetValueOrDefault(PremiumData.Days));
            gems.Text = "+" + design.Content.GetGem().ToString();
            buy.SetDataIAP(offer);
        }
    }
}
