namespace WindingKeep.Engine;

/// <summary>A still figure in a rectangle with round corners.</summary>
public sealed class Portrait : Graphic, IResized
{
    // The number of the drawing's units that fit across the rectangle, and how many units below it the ground lies.
    public const float UnitsAcross = 106, GroundBelow = 6;

    string name = "";
    float radius = 18, zoom = 1;
    Look look;

    public string FigureName
    {
        get => name;
        set => Set(ref name, value);
    }

    public float Radius { get => radius; set => Set(ref radius, value); }
    public float Zoom { get => zoom; set => Set(ref zoom, value); }
    public Look Look { get => look; set => Set(ref look, value); }

    void IResized.OnResized() => Repaint();

    protected override void Renew(Painter painter, float scale)
    {
        Baked = null;
        if (name.Length == 0) return;
        var (picture, size) = (World.Resources.Pictures.Get(name), Rect.Size * scale);
        var units = MathF.Min(size.X, size.Y) / UnitsAcross * zoom;
        Baked = painter.Bakery.InWindow((picture, look, zoom), size, radius * scale, canvas =>
        {
            canvas.Translate(size.X / 2, size.Y + GroundBelow * units);
            canvas.Scale(units);
            var start = canvas.Save();
            Looks.Begin(canvas, look);
            picture.Draw(canvas, shown: picture.UsualParts & ~picture.Choose("shadow"));
            canvas.RestoreToCount(start);
        });
    }
}
