/*
 * Shows offers as cards on pages that the player moves through with two arrows. Show is the way
 * in: it rebuilds everything when the number of offers differs from the number of cards, and
 * otherwise refills the cards it has. Build settles the order of the cards list, which decides the
 * page of each offer, before Show fills it.
 */
namespace WindingKeep.Shop;

/// <summary>Today's packages above the shelves, one at a time.</summary>
sealed class OfferCarousel(SceneObject shop)
{
    public const float Height = PackCard.Height + 92;

    const float Left = (Canvas.Width - PackCard.Width) / 2, ArrowWidth = 88, ArrowHeight = 96, ArrowTop = (PackCard.Height - ArrowHeight) / 2 - 16;

    readonly List<PackCard> cards = [];
    SceneObject? view;
    PagedScroller pages = null!;
    KitButton leftArrow = null!, rightArrow = null!;

    /// <summary>Shows the offers and returns the height they take. 0 when there are none.</summary>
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
        // The pages don't swap sides in languages written from right to left. The order of the cards is reversed instead.
        var window = view.AddBox("Window", 0, 0, Canvas.Width, PackCard.Height);
        window.Add<ReadingOrder>().Follows = false;
        (pages, var places) = window.AddPages(0, 0, Canvas.Width, PackCard.Height, count);
        foreach (var place in places) cards.Add(place.AddPack(Left, 0));
        leftArrow = AddArrow(window, "OfferToTheLeft", 12, -1);
        rightArrow = AddArrow(window, "OfferToTheRight", Canvas.Width - ArrowWidth - 12, 1);
        pages.PanelSelected += ShowArrows;
        var isMirrored = ReadingOrder.IsMirrored(view);
        // With three offers cards[0] is now the card on page 2, the furthest right, so the first
        // offer lands there and the scroller starts at page 2 instead of 0.
        if (isMirrored) cards.Reverse();
        pages.GoToPanel(isMirrored ? count - 1 : 0, atOnce: true);
        ShowArrows(pages.TargetPanel);
    }

    KitButton AddArrow(SceneObject window, string name, float left, int step)
    {
        // The target page is read at each press. ShowArrows hides the arrow that would lead past
        // either end, which keeps this sum within the pages.
        var arrow = window.AddIconButton("Arrow", left, ArrowTop, ArrowWidth, ArrowHeight, Tint.Blue, () => pages.GoToPanel(pages.TargetPanel + step));
        arrow.Object.Name = name;
        arrow.Icon!.Object.LocalRotation = new(0, 0, step < 0 ? 180 : 0);
        return arrow;
    }

    /// <summary>
    /// Takes the page's place from the left, not the offer's number, so it needs no change for
    /// reversed cards.
    /// </summary>
    void ShowArrows(int page)
    {
        leftArrow.Object.SetActive(page > 0);
        rightArrow.Object.SetActive(page + 1 < cards.Count);
    }
}
