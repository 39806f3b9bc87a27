/*
 * Draws one offer as a card and can be given another offer at any time after it is built. AddPack
 * creates the object and calls Build, which makes the fixed parts; SetIAP then writes the offer
 * into them and hands it to the buy button. Because cards are reused, SetIAP sets or hides each
 * part that depends on the offer, so that nothing of the previous one remains.
 */
namespace WindingKeep.Shop;

/// <summary>A card for a package of several things: its hero, contents, remaining time and price.</summary>
public sealed class PackCard : Component
{
    public const float Width = 920, Height = 440;

    const float Border = 24, HeroWidth = 400, HeroScale = 2.42f, HeroX = 178, TilesLeft = 388, TilesTop = 112, TileSize = 148, SmallTileSize = 120, Gap = 16;
    const int LargeTiles = 3, LongestCountdown = 30;

    Image ground = null!;
    FigureImage hero = null!;
    Image picture = null!;
    Label title = null!, ends = null!;
    Label? promo;
    RewardTiles tiles = null!;
    Countdown countdown = null!;

    public ButtonIAP Buy { get; private set; } = null!;

    internal void Build()
    {
        ground = Object.AddFilledFrame("slot", Tint.Rare, 1.35f);
        Object.AddRays(Border, Border, Width - 2 * Border, Height - 70, 26, 1.7f, 0.94f);
        var window = Object.AddBox("Hero", Border, 0, HeroWidth, Height - 48);
        window.Add<Mask>();
        hero = window.AddFigure("", HeroX, Height - 42, HeroScale);
        picture = window.AddImage("", 30, 70, 300, 300);
        title = Object.AddText("", 390, 30, 370, 72, Letters.Bright(50, TextAlign.Start));
        tiles = new RewardTiles(Object, TilesLeft, TilesTop, Gap);
        ends = Object.AddText("", 392, 290, 220, 100, Letters.Bright(32, TextAlign.Start) with { Colour = Ink.Gold }, wraps: true);
        countdown = ends.Object.Add<Countdown>();
        // Days are folded into the hours: 2 days and 3 hours show as 51 hours.
        countdown.Write = static left => $"{Localization.Get("Disappear_in")}\n{Localization.Format("PackCard_TimeLeft", (int)left.TotalHours, left.Minutes, left.Seconds)}";
        Buy = Object.AddButton("", 614, 286, 270, 116, Tint.Yellow, size: 50).Object.Add<ButtonIAP>();
    }

    public void SetIAP(OfferStoreData offer)
    {
        // An offer without a configuration gets an empty one, so the card can still be filled; its
        // package name is passed along for the title.
        var design = offer.GetConfig() ?? new OfferStoreConfig();
        title.Text = design.GetName(ConfigManager.language, offer.PackageName);
        // The rarity's own name serves as the tint, so a new rarity needs a tint of the same name.
        ground.Colour = design.PromoRarity == ERarity.None ? Tint.Rare : design.PromoRarity.ToString();
        var contents = OfferContents.Of(design.Content);
        // Side by side, three large tiles with their gaps take 476 and end at 864 of the card's
        // 920. A fourth would end at 1028, so from four things on the small size is used.
        tiles.Show(contents, contents.Count > LargeTiles ? SmallTileSize : TileSize);
        ShowHero(contents);
        ShowPromo(design.PromoSale > 0 ? $"-{design.PromoSale}%" : "");
        // The time is hidden when 30 days or more remain. This test uses the server's clock, while
        // the countdown gets the same moment converted to the device's clock.
        ends.Object.SetActive(offer.ExpireTime - GameClient.Instance!.ServerTime < TimeSpan.FromDays(LongestCountdown));
        countdown.End = GameClient.Instance.ToDeviceTime(offer.ExpireTime);
        Buy.SetDataIAP(offer);
    }

    /// <summary>Shows the package's first tower as a figure. Without a tower its last thing is shown large.</summary>
    void ShowHero(List<Prize> contents)
    {
        // Relies on Find giving a default prize, whose picture is null, when no tower is in the
        // list.
        var tower = contents.Find(static thing => thing.Picture.StartsWith("towers/", StringComparison.Ordinal)).Picture;
        hero.Object.SetActive(tower is not null);
        if (tower is not null) hero.SetPicture(tower);
        picture.SetPicture(tower is null && contents.Count > 0 ? contents[^1].Picture : "");
    }

    void ShowPromo(string text)
    {
        // The tag is made at the first discount only. Once it exists it is hidden for offers
        // without one, through its parent, so that the whole tag goes and not just the text.
        if (promo is null && text.Length == 0) return;
        promo ??= Object.AddTag("", Width - 88, 44, 128);
        promo.Text = text;
        promo.Object.Parent!.SetActive(text.Length > 0);
    }
}

public static class PackCards
{
    public static PackCard AddPack(this SceneObject parent, float left, float top)
    {
        var made = Pieces.Begin(parent, "Pack", left, top, PackCard.Width, PackCard.Height);
        made.Add<ReadingOrder>();
        var card = made.Add<PackCard>();
        card.Build();
        made.Ready();
        return card;
    }
}
