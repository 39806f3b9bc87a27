namespace WindingKeep.Menu;

/// <summary>The packages of the day above the shelves, one at a time.</summary>
sealed class OfferCarousel(SceneObject shop)
{
    public const float Height = PackCard.Height + 92;

    const float Left = (Canvas.Width - PackCard.Width) / 2, ArrowWidth = 88, ArrowHeight = 96, ArrowTop = (PackCard.Height - ArrowHeight) / 2 - 16;

    readonly List<PackCard> cards = [];
    SceneObject? view;
    PagedScroller pages = null!;
    KitButton leftArrow = null!, rightArrow = null!;

    /// <summary>Answers how much room it takes: none when there is nothing to offer.</summary>
    public float Show(List<OfferStoreData> offers)
    {
        if (cards.Count != offers.Count) Build(offers.Count);
        for (var i = 0; i < offers.Count; i++) cards[i].SetIAP(offers[i]);
        return offers.Count > 0 ? Height : 0;
    }

    void Build(int count)
    {
        view?.Destroy();
        cards.Clear();
        if (count == 0) return;
        view = shop.AddBox("Offers", 0, 12, Canvas.Width, PackCard.Height);
        view.AddPurse(Canvas.Width / 2, PackCard.Height + 40);
        (pages, var places) = view.AddPages(0, 0, Canvas.Width, PackCard.Height, count);
        foreach (var place in places) cards.Add(place.AddPack(Left, 0));
        leftArrow = view.AddIconButton("Back", 12, ArrowTop, ArrowWidth, ArrowHeight, Tint.Blue, () => pages.GoToPanel(pages.TargetPanel - 1));
        rightArrow = view.AddIconButton("Arrow", Canvas.Width - ArrowWidth - 12, ArrowTop, ArrowWidth, ArrowHeight, Tint.Blue, () => pages.GoToPanel(pages.TargetPanel + 1));
        pages.PanelSelected += ShowArrows;
        ShowArrows(0);
    }

    void ShowArrows(int page)
    {
        leftArrow.Object.SetActive(page > 0);
        rightArrow.Object.SetActive(page + 1 < cards.Count);
    }
}
