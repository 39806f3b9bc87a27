namespace WindingKeep.Interface.Kit;

/// <summary>A wide card that offers several things for one price: its name, tiles on a dark tray, and a button at the right.</summary>
public sealed class OfferCard : Component
{
    const float Width = 920, Border = 24, Lip = 18, TrayLeft = 40, TrayTop = 90, TrayRoom = 520, TrayRadius = 34, TileGap = 16, TileMargin = 14, AroundTiles = 172;
    const float RightLeft = 586, RightWidth = 288, ButtonHeight = 128, BarHeight = 56, RaysZoom = 1.6f, RaysFocus = 0.9f;
    const float Bright = 0.8f, Faint = 0.3f;

    static readonly SkiaSharp.SKColor dark = new(0x66220F48);

    Image ground = null!;
    PictureWindow rays = null!;
    Shade tray = null!;
    RewardTiles tiles = null!;
    Label? factor;
    float height;

    public Label Title { get; private set; } = null!;
    /// <summary>The text above the button: how many are left, or until when.</summary>
    public Label Stock { get; private set; } = null!;
    public KitBar Bar { get; private set; } = null!;
    public KitButton Button { get; private set; } = null!;

    public void Show(string name, IReadOnlyList<Prize> contents, string colour, string stock = "")
    {
        (Title.Text, Stock.Text) = (name, stock);
        ground.Colour = colour;
        rays.Opacity = Bright;
        Button.Interactable = true;
        Bar.Object.SetActive(false);
        var size = MathF.Min(height - AroundTiles, MathF.Floor((TrayRoom - TileMargin * 2 + TileGap) / Math.Max(1, contents.Count)) - TileGap);
        var end = tiles.Show(contents, size);
        tray.Object.PutAt(TrayLeft, TrayTop, end + TileMargin - TrayLeft, size + 2 * TileMargin + 2);
    }

    /// <summary>Shows how far it is until the things can be claimed. The light is faint until then.</summary>
    public void ShowProgress(long have, long need)
    {
        Bar.Object.SetActive(true);
        Bar.ShowCount(have, need);
        rays.Opacity = have >= need ? 1 : Faint;
    }

    /// <summary>Shows a picture behind the things instead of plain light. Null brings the light back.</summary>
    public void ShowScene(string? picture)
    {
        rays.PictureName = picture ?? "ui/rays";
        rays.Zoom = picture is null ? RaysZoom : 1;
    }

    /// <summary>Shows on the corner how many times its price the offer is worth. An empty text removes the tag.</summary>
    public void ShowFactor(string text)
    {
        if (factor is null && text.Length == 0) return;
        factor ??= Object.AddTag("", Width - 60, 16, 110);
        factor.Text = text;
        factor.Object.Parent!.SetActive(text.Length > 0);
    }

    /// <summary>Moves the button to the middle of the tray, for cards with nothing above the button.</summary>
    public void LevelButton()
    {
        var (rect, things) = (Button.Object.Rect!, tray.Rect);
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = things.AnchoredPosition.Y };
    }

    /// <summary>Shows the card as bought or claimed: it is grey and its button can no longer be pressed.</summary>
    public void MarkAsTaken(string text)
    {
        ground.Colour = Tint.Common;
        rays.Opacity = Faint;
        Button.Text = text;
        Button.Interactable = false;
    }

    internal void Build(float cardHeight, Action clicked)
    {
        height = cardHeight;
        ground = Object.AddFilledFrame("slot", Tint.Rare, 1.2f);
        rays = Object.AddRays(Border, Border, Width - 2 * Border, height - 2 * Border - Lip, Border, RaysZoom, RaysFocus);
        Title = Object.AddText("", 48, 24, 780, 66, Letters.Bright(46, TextAlign.Start));
        tray = Object.AddShade(TrayLeft, TrayTop, 100, 100, dark, TrayRadius);
        tiles = new RewardTiles(Object, TrayLeft + TileMargin, TrayTop + TileMargin, TileGap);
        var middle = height / 2;
        Stock = Object.AddText("", RightLeft, middle - 78, RightWidth, 52, Letters.Bright(34));
        Bar = Object.AddBar(RightLeft, middle - 78, RightWidth, BarHeight);
        Button = Object.AddButton("", RightLeft, middle - 10, RightWidth, ButtonHeight, Tint.Yellow, clicked, size: 50);
    }
}

public static class OfferCards
{
    /// <summary>Adds an offer. The higher the card, the larger its tiles.</summary>
    public static OfferCard AddOfferCard(this SceneObject parent, float left, float top, Action clicked, float height = 324)
    {
        var made = Pieces.Begin(parent, "Offer", left, top, 920, height);
        made.Add<ReadingOrder>();
        var card = made.Add<OfferCard>();
        card.Build(height, clicked);
        made.Ready();
        return card;
    }
}
