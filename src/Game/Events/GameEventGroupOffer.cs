/*
 * Fills a scrolling column with one card per offer, creating cards only when the list outgrows
 * those it has.
 */
namespace WindingKeep.Events;

/// <summary>The page of an event with the packages that are sold for money.</summary>
sealed class GameEventGroupOffer<T>(SceneObject page) where T : EventOfferCard, new()
{
    const float Left = 23, Gap = 16, Foot = 14;
    const int Seen = 3;

    readonly SceneObject parentTrans = page.AddColumn(Left, 0, 920, page.Rect!.Height, Gap).content!.Object;
    /// <summary>
    /// Makes three cards, the gaps between them and the foot fit the page. A height of 800 gives
    /// floor(802 / 3) - 16 = 251.
    /// </summary>
    readonly float cardHeight = MathF.Floor((page.Rect!.Height - Foot + Gap) / Seen) - Gap;
    readonly List<T> listNVs = [];

    public void Init(EventShopConfig[] offers, string eventID)
    {
        for (var i = 0; i < Math.Max(listNVs.Count, offers.Length); i++)
        {
            if (i == listNVs.Count) listNVs.Add(EventOfferCard.Create<T>(parentTrans, 0, cardHeight));
            if (i < offers.Length) listNVs[i].SetInfo(offers[i], i, eventID);
            else listNVs[i].Object.SetActive(false);
        }
    }
}
