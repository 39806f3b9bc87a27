namespace WindingKeep.Interface.Kit;

/// <summary>
/// Something for sale: its name, picture and count, and a button with the price half over its lower edge. The whole card can
/// be pressed.
/// </summary>
public sealed class KitOffer : Component
{
    public Label Title { get; internal set; } = null!;
    public Image Ground { get; internal set; } = null!;
    public Image Picture { get; internal set; } = null!;
    public Portrait Portrait { get; internal set; } = null!;
    public Label Count { get; internal set; } = null!;
    public KitBar Bar { get; internal set; } = null!;
    public KitButton Price { get; internal set; } = null!;

    FigureImage? living;

    /// <summary>Stops a tower's motion once it is sold.</summary>
    public bool IsResting { set { if (living is not null) living.Frozen = value; } }

    public void Show(string name, string picture, string count, string colour)
    {
        Title.Text = name;
        Ground.Colour = colour;
        Count.Text = count;
        var isTower = picture.StartsWith("towers/");
        Picture.SetPicture(isTower ? "" : picture);
        if (isTower) living ??= Portrait.Enliven();
        living?.SetPicture(isTower ? picture : "");
        // With a tower, the count stands above the bar for its cards. Otherwise it stands lower, where it doesn't cover the picture.
        Count.Object.PutAt(Offers.CountLeft, isTower ? Offers.CountTop : Offers.CountTop + 36, Offers.Width - 2 * Offers.CountLeft, Offers.CountHeight);
        Bar.Object.SetActive(false);
    }

    /// <summary>Shows how many cards the player already has towards the next level.</summary>
    public void ShowProgress(long have, long need)
    {
        Bar.Object.SetActive(true);
        Bar.ShowCount(have, need);
    }
}

public static class Offers
{
    public const float Width = 328, Height = 408;
    internal const float CountLeft = 34, CountTop = 196, CountHeight = 72;

    public static KitOffer AddOffer(this SceneObject parent, float left, float top, Action buy)
    {
        var made = Pieces.Begin(parent, "Offer", left, top, Width, Height);
        var offer = made.Add<KitOffer>();
        offer.Ground = made.AddFrame("slot", 0, 0, Width, 350, Tint.Night, 1.1f);
        offer.Title = made.AddText("", 10, 14, Width - 20, 72, Letters.Bright(TextFit.Readable));
        // As wide as the card, so that no ear or arm is cut off.
        offer.Portrait = made.AddPortrait("", 22, 80, Width - 44, 180, 10);
        offer.Picture = made.AddImage("", 69, 87, 190, 170);
        offer.Count = made.AddText("", CountLeft, CountTop, Width - 2 * CountLeft, CountHeight, Letters.Bright(44, TextAlign.End) with { Colour = Ink.Gold });
        offer.Bar = made.AddBar(34, 258, Width - 68, 42);
        offer.Price = made.AddButton("", 20, 300, Width - 40, 108, Tint.Yellow, buy, size: 42);
        offer.Ground.CatchesPointer = true;
        made.Add<Button>().OnClick(() => offer.Price.Clicked?.Invoke());
        made.Ready();
        return offer;
    }
}
