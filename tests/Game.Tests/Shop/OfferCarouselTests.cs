/*
 * Walks through the shop's offer carousel in both reading directions. It gives the player three
 * offers, opens the shop and taps the onward arrow until that arrow is gone, noting the offer in
 * view each time.
 */
namespace WindingKeep.Tests;

public sealed class OfferCarouselTests : InterfaceFixture
{
    /// <summary>The first offer is in view, and the arrow in reading direction leads to the others.</summary>
    [Theory]
    [InlineData(false, "OfferToTheRight", "OfferToTheLeft")]
    [InlineData(true, "OfferToTheLeft", "OfferToTheRight")]
    public void Every_offer_comes_into_view(bool fromRight, string onward, string back)
    {
        // Set before the menu opens, so that the shop is built in this direction.
        Label.Reading.Value.RightToLeft = fromRight;
        WindingKeepGame.OpenMenu(World);
        List<string?> packages = [.. CashShopUtils.Section(OfferType.BoosterOffer).Keys.Take(3)];
        UserInfo.Current.ListOffers =
            packages.ConvertAll(static package => new OfferStoreData { PackageName = package!, Type = OfferType.BoosterOffer, ExpireTime = DateTime.MaxValue });
        ScreenMain.instance!.GoTo(ScreenMain.Shop);
        Run(1);
        var seen = new List<string?> { InView() };
        Assert.Null(Finger.Find(back));
        // The carousel doesn't go round: the arrow vanishes at the last offer, which ends the
        // loop.
        while (Finger.Find(onward) is not null)
        {
            Finger.Tap(onward);
            Run(1);
            seen.Add(InView());
        }
        Assert.Equal(packages, seen);
        Assert.NotNull(Finger.Find(back));
    }

    static string? InView() => ScreenMain.instance!.grpShop.Object.GetAllInChildren<PackCard>()
        .Find(static card => Finger.Middle(card.Object).X is > 0 and < Canvas.Width)?.Buy.offerData?.PackageName;
}
