using Tarvik.GUI.Pellix;
using WindingKeep.Account;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Interface;
using WindingKeep.Menu;

namespace WindingKeep.Tests;

public sealed class OfferCarouselTests : InterfaceFixture
{
    public OfferCarouselTests() : base(GameWorlds.Make()) { }

    /// <summary>The first offer lies where one begins to read, and the arrow leads to the others.</summary>
    [Theory]
    [InlineData(false, "OfferToTheRight", "OfferToTheLeft")]
    [InlineData(true, "OfferToTheLeft", "OfferToTheRight")]
    public void Every_offer_comes_into_view(bool fromRight, string onward, string back)
    {
        Label.Reading.Value.RightToLeft = fromRight;
        WindingKeepGame.OpenMenu(World);
        List<string?> packages = [.. CashShopUtils.Section(OfferType.BoosterOffer).Keys.Take(3)];
        UserInfo.Current.ListOffers = packages.ConvertAll(static package => new OfferStoreData { PackageName = package!, Type = OfferType.BoosterOffer, ExpireTime = DateTime.MaxValue });
        ScreenMain.instance!.GoTo(ScreenMain.Shop);
        Run(1);
        var finger = new Finger(World);
        var seen = new List<string?> { InView() };
        Assert.Null(Finger.Find(back));
        while (Finger.Find(onward) is not null)
        {
            finger.Tap(onward);
            Run(1);
            seen.Add(InView());
        }
        Assert.Equal(packages, seen);
        Assert.NotNull(Finger.Find(back));
    }

    string? InView()
    {
        var cards = new List<PackCard>();
        ScreenMain.instance!.grpShop.Object.GetAllInChildren(cards);
        return cards.Find(static card => Finger.Middle(card.Object).X is > 0 and < Canvas.Width)?.Buy.offerData?.PackageName;
    }
}
