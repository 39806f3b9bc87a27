namespace WindingKeep.Interface.Kit;

/// <summary>A square with something that the player gets or owns: a picture and a count.</summary>
public sealed class KitTile : Component
{
    public Image Ground { get; internal set; } = null!;
    public Image Picture { get; internal set; } = null!;
    public Portrait Portrait { get; internal set; } = null!;
    public Label Label { get; internal set; } = null!;

    /// <summary>Shows a tower as a portrait in a window, and anything else as a picture in the middle.</summary>
    public void Show(string picture, string count, string colour = Tint.Paper)
    {
        var isTower = picture.StartsWith("towers/");
        Ground.Colour = colour;
        Picture.SetPicture(isTower ? "" : picture);
        Portrait.FigureName = isTower ? picture : "";
        Label.Text = count;
    }

    /// <summary>Replaces the still figure in the window with a moving one.</summary>
    public void Enliven() => Portrait.Enliven().SetPicture(Portrait.FigureName);

    /// <summary>Puts a tag that says "new" on the corner.</summary>
    public void MarkAsNew() => Object.AddTag(Localization.Get("New"), Object.Rect!.Width - 26, 14, 96, Tint.Green).Object.Parent!.DropIn();
}

public static class Tiles
{
    const float DrawnSize = 160;

    public static KitTile AddTile(this SceneObject parent, string picture, string count, float left, float top, float size, string colour = Tint.Paper, bool isNew = false)
    {
        var made = Pieces.Begin(parent, "Tile", left, top, size, MathF.Round(size * 1.04f));
        var tile = made.Add<KitTile>();
        var unit = size / DrawnSize;
        tile.Ground = made.AddFilledFrame("slot", colour, 0.95f * unit);
        tile.Portrait = made.AddPortrait("", 18 * unit, 18 * unit, size - 36 * unit, size - 36 * unit, 14);
        tile.Picture = made.AddImage("", size * 0.19f, size * 0.15f, size * 0.62f, size * 0.62f);
        var side = MathF.Max(8, size * 0.05f);
        tile.Label = made.AddText(count, side, size * 0.86f - 36, size - 2 * side, 72, Letters.Bright(36));
        tile.Show(picture, count, colour);
        if (isNew) tile.MarkAsNew();
        made.Ready();
        return tile;
    }
}
