/*
 * Draws one card of the tower collection and switches it between a found tower, a silhouette and
 * an empty place. AddCard makes the piece and has Build lay it out once, with most measures scaled
 * from a drawing 240 wide; after that the Show methods only change what is there. Level plate, bar
 * and arrow all sit under one object, so hiding that object is enough to leave just ground and
 * figure. Pictures go through ShowFigure, which picks the still portrait or the moving tower.
 */
namespace WindingKeep.Interface.Kit;

/// <summary>
/// A tower of the collection: its portrait, its level, and how many cards the player has towards the next one. Towers not yet
/// found are silhouettes.
/// </summary>
public sealed class KitCard : Component
{
    const float DrawnWidth = 240, LeastPlate = 124, WidestPlate = 0.96f, ArrowWidth = 44, BarMargin = 12;

    Image ground = null!, arrow = null!;
    Portrait portrait = null!;
    Label level = null!;
    KitBar bar = null!;
    SceneObject known = null!;
    FigureImage? living;

    /// <summary>Replaces the still portrait with a moving tower.</summary>
    public void Enliven() => living ??= portrait.Enliven();

    public void Show(string tower, string quality, int towerLevel, int have, int need, bool canUpgrade = false, string? skin = null)
    {
        // Brings back what ShowMissing or ShowEmpty hid, and also undoes an earlier
        // ShowDetails(false).
        known.SetActive(true);
        ground.SetPicture("ui/card", quality);
        ShowFigure(ConfigManager.GetTowerPicture(tower, skin));
        level.Text = towerLevel > 0 ? Localization.Format("ShortLevelLabel", towerLevel) : Localization.Get("New");
        level.Object.Parent!.Get<Image>()!.Colour = quality;
        var width = Object.Rect!.Width;
        // The plate may grow with its text up to 96% of the card: on a card 242 wide, from about
        // 133 to 232.
        level.StretchPlate(LeastPlateIn(width), width * WidestPlate);
        ShowCount(have, need);
        arrow.Object.SetActive(canUpgrade);
        // Keeps the count clear of the arrow: at width 242 the label starts about 44 in with the
        // arrow, and 12 without it.
        var start = canUpgrade ? ArrowWidth * width / DrawnWidth : BarMargin;
        // Fill takes left and right, not start and end, so the wide margin has to change sides by
        // hand in a mirrored layout.
        var (left, right) = ReadingOrder.IsMirrored(Object) ? (BarMargin, start) : (start, BarMargin);
        bar.Label.Rect.Fill(left, -2, right, 2);
    }

    /// <summary>
    /// The look is set on each call, so a card that showed a silhouette returns to normal when its
    /// tower is found.
    /// </summary>
    void ShowFigure(string figure, Look look = Look.Normal)
    {
        // Enliven switches the portrait off, so from then on a new picture has to go to the moving
        // figure to be seen.
        if (living is null)
        {
            (portrait.FigureName, portrait.Look) = (figure, look);
            return;
        }
        living.SetPicture(figure);
        living.Look = look;
    }

    /// <summary>Shows or hides the level and the bar.</summary>
    public void ShowDetails(bool shown) => known.SetActive(shown);

    /// <summary>
    /// Changes only the bar. The arrow and the room left for it stay as the last Show set them.
    /// </summary>
    public void ShowCount(long have, long need) => bar.ShowCount(have, need);

    public void ShowMissing(string tower, string quality)
    {
        known.SetActive(false);
        ground.SetPicture("ui/slot", quality);
        ShowFigure("towers/" + tower, Look.Shadow);
    }

    /// <summary>Shows a place without a card.</summary>
    public void ShowEmpty()
    {
        known.SetActive(false);
        ground.SetPicture("ui/slot", Tint.Night);
        ShowFigure("");
    }

    /// <summary>Adds another portrait that fits the card's window.</summary>
    public Portrait AddWindow()
    {
        var (width, height) = (Object.Rect!.Width, Object.Rect.Height);
        var unit = width / DrawnWidth;
        return Object.AddPortrait("", 20 * unit, 20 * unit, 200 * unit, height - 116 * unit, 17 * unit);
    }

    /// <summary>
    /// Below a width of about 225 the scaled value falls under 124, and the fixed minimum takes
    /// over.
    /// </summary>
    static float LeastPlateIn(float width) => MathF.Max(LeastPlate, 132 * width / DrawnWidth);

    internal void Build(float width, float height)
    {
        var unit = width / DrawnWidth;
        ground = Object.AddFilledFrame("card", Tint.Common, unit);
        portrait = AddWindow();
        known = Object.AddFilled("Known");
        var plate = LeastPlateIn(width);
        level = known.AddPlate("", (width - plate) / 2, height - 122 * unit, plate, 50 * unit, Tint.Common);
        level.Style = Letters.Bright(MathF.Max(32, 31 * unit));
        bar = known.AddBar(18 * unit, height - 72 * unit, 204 * unit, 46 * unit);
        bar.Label.Style = Letters.Bright(MathF.Max(31, 32 * unit));
        arrow = known.AddUpArrow(38 * unit, height - 51 * unit, 140 * unit);
    }
}

public static class Cards
{
    public static KitCard AddCard(this SceneObject parent, float left, float top, float width = 242, float height = 324)
    {
        var made = Pieces.Begin(parent, "Card", left, top, width, height);
        var card = made.Add<KitCard>();
        card.Build(width, height);
        made.Ready();
        return card;
    }
}
