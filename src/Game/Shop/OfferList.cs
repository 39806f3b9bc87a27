/*
 * Sorts the account's offers by type onto two tabbed pages and fits the surrounding panel to the
 * page in view. Build must run before OnEnable, which reads the tabs and pages it makes.
 * SyncNetworkData refills both pages from the account and then shows the selected one again,
 * because a new number of cards changes the panel's height. Each Page keeps its cards and reuses
 * them.
 */
namespace WindingKeep.Shop;

/// <summary>The account's packages on two pages: those offered for a limited time and the others. The panel is as high as its page.</summary>
sealed class OfferList : NetworkDataSync
{
    public const float Highest = 172;

    const float Lowest = 1778, Left = 48, TabsTop = 150, ListTop = 278, Below = 44, Step = PackCard.Height + 18;

    PopupPanel panel = null!;
    Page limited = null!, unlimited = null!;
    SceneObject playMore = null!;

    public KitTabs Tabs { get; private set; } = null!;

    public void Build(PopupPanel stall)
    {
        panel = stall;
        Tabs = Object.AddTabs(Left, TabsTop, PackCard.Width, [Localization.Get("PopupAllOffer_Limited"), Localization.Get("PopupAllOffer_Unlimited")], ShowPage, onColour: true);
        (limited, unlimited) = (new Page(Object), new Page(Object));
        playMore = Object.AddEmpty("Offers", Localization.Get("PopupAllOffer_PlayMore"), onPaper: false);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        SyncNetworkData();
        // Opens on the second tab only when the first would be empty and the second has something
        // to show. It needs the counts that SyncNetworkData has just set.
        if (limited.Count == 0 && unlimited.Count > 0) Tabs.Selected = 1;
    }

    public override void SyncNetworkData()
    {
        var offers = UserInfo.Current.ListOffers ?? [];
        limited.Show(offers.FindAll(static offer => offer.Type == OfferType.BoosterOffer));
        unlimited.Show(offers.FindAll(static offer => offer.Type == OfferType.ChapterOffer));
        ShowPage(Tabs.Selected);
    }

    void ShowPage(int page)
    {
        // With no offers at all both pages are hidden and one message stands in for them. The
        // panel still gets the height of one card, as Height never counts fewer.
        var isEmpty = limited.Count + unlimited.Count == 0;
        limited.SetActive(!isEmpty && page == 0);
        unlimited.SetActive(!isEmpty && page == 1);
        playMore.SetActive(isEmpty);
        Stretch(page == 0 ? limited.Height : unlimited.Height, MathF.Max(limited.Height, unlimited.Height));
    }

    /// <summary>Fits the panel to a page. Its top depends on the longer page only, so that the tabs stay in place.</summary>
    void Stretch(float height, float longest)
    {
        // One card needs 278 + 458 + 44 = 780 and three need 1696. Starting at 172 or lower, three
        // would end at 1868 or beyond, so the bottom stops at 1778 and the list has to scroll.
        var top = MathF.Max(Highest, MathF.Round((Canvas.Height - longest) / 2));
        panel.Stretch(top, MathF.Min(Lowest, top + height));
        // Comes after the panel's stretch, because each page takes its height from the panel's new
        // one.
        foreach (var page in (ReadOnlySpan<Page>)[limited, unlimited]) page.Fill(panel.Object.Rect!.Height);
    }

    sealed class Page(SceneObject panel)
    {
        readonly TarvikScrollRect scroll = panel.AddScroll(Left, ListTop, PackCard.Width, Step);
        readonly List<PackCard> cards = [];
        SceneObject? empty;

        public int Count { get; private set; }

        /// <summary>The height of the whole panel when it shows this page.</summary>
        public float Height => ListTop + Math.Max(1, Count) * Step + Below;

        public void Fill(float stallHeight) => scroll.Object.PutAt(Left, ListTop, PackCard.Width, stallHeight - ListTop - Below);

        public void Show(List<OfferStoreData> offers)
        {
            Count = offers.Count;
            // Runs over the longer of offers and cards: missing cards are added at the end, and
            // surplus ones from an earlier, longer list are hidden and kept for later.
            for (var i = 0; i < Math.Max(Count, cards.Count); i++)
            {
                if (i == cards.Count) cards.Add(scroll.content!.Object.AddPack(0, i * Step));
                cards[i].Object.SetActive(i < Count);
                if (i < Count) cards[i].SetIAP(offers[i]);
            }
            scroll.content!.SetSize(PackCard.Width, Count * Step);
            if (Count == 0) empty ??= scroll.Object.AddEmpty("Offers", Localization.Get("PopupAllOffer_Empty"), onPaper: false);
            empty?.SetActive(Count == 0);
        }

        public void SetActive(bool isShown) => scroll.Object.SetActive(isShown);
    }
}
