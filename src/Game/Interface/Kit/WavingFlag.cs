namespace WindingKeep.Interface.Kit;

/// <summary>
/// A flag in the wind. Its pole is at the left edge, or at the right one in right-to-left scripts. The cloth moves more
/// the further it is from the pole.
/// </summary>
public sealed class WavingFlag : Graphic
{
    const int Moments = 12, Strips = 48;
    const double Seconds = 0.9;
    const float Reach = 7, Waves = 1.15f, Quiet = 1.6f, Hem = 0.055f, ClothWidth = 91, ClothHeight = 0.62f, Lightest = 60, Darkest = 56, Contrast = 130;

    readonly Baked?[] moments = new Baked?[Moments];
    Picture? picture;
    double begun;
    float made;
    int shown;

    /// <summary>The flag's number among those that players can choose from.</summary>
    public int Flag
    {
        set
        {
            var wanted = World.Resources.Pictures.Get(ConfigManager.GetFlagSprite(value));
            if (ReferenceEquals(wanted, picture)) return;
            picture = wanted;
            Repaint();
        }
    }

    /// <summary>Begins at a random moment, so that several flags don't wave in step.</summary>
    protected override void OnWake() => begun = World.LooksRandom.Float() * Seconds;

    public override void LetGo()
    {
        Array.Clear(moments);
        base.LetGo();
    }

    protected override void Renew(Painter painter, float scale)
    {
        made = scale;
        Array.Clear(moments);
    }

    protected override void Show(Painter painter, Vector2 pivot)
    {
        if (picture is null) return;
        var now = (int)((World.Time.RealTime + begun) % Seconds / Seconds * Moments);
        if (moments[now] is null && (moments[shown] is null || painter.HasTimeToRenew())) moments[now] = Draw(painter, now / (float)Moments);
        if (moments[now] is not null) shown = now;
        painter.Copy(moments[shown]!, pivot.X, pivot.Y);
    }

    Baked Draw(Painter painter, float moment)
    {
        var unit = Rect.Width / ClothWidth * made;
        var flat = painter.Bakery.Picture(picture!, unit);
        var isMirrored = ReadingOrder.IsMirrored(Object);
        var (width, height) = (picture!.Box.Width * unit, picture.Box.Height * unit + 2 * Reach * unit);
        return painter.Bakery.Drawn((picture, moment, isMirrored), unit, 0, new SKRect(-width / 2, -height / 2, width / 2, height / 2), canvas =>
        {
            for (var i = 0; i < Strips; i++) DrawStrip(canvas, flat, i, width, unit, moment, isMirrored);
        });
    }

    /// <summary>
    /// Draws one strip of the cloth. It is a little higher or lower than the one before, and the slope between them decides
    /// how light it is.
    /// </summary>
    static void DrawStrip(SKCanvas canvas, Baked flat, int number, float width, float unit, float moment, bool isMirrored)
    {
        var (from, to) = (number / (float)Strips, (number + 1) / (float)Strips);
        var (a, b) = (Rise(isMirrored ? 1 - from : from, moment) * unit, Rise(isMirrored ? 1 - to : to, moment) * unit);
        var (left, right) = ((from - 0.5f) * width, (to - 0.5f) * width);
        var slope = (b - a) / (right - left);
        canvas.Save();
        canvas.Concat(new SKMatrix(1, 0, 0, slope, 1, a - slope * left, 0, 0, 1));
        canvas.ClipRect(new SKRect(left, -width, right + 0.25f, width), antialias: false);
        // The image ends where the cloth ends, so its own edges have to be smooth.
        using var smooth = new SKPaint { IsAntialias = true };
        canvas.Save();
        // With its pole at the right, the flag shows its back.
        if (isMirrored) canvas.Scale(-1, 1);
        flat.Draw(canvas, flat.Left, flat.Top, new SKSamplingOptions(SKFilterMode.Linear), smooth);
        canvas.Restore();
        if (from > Hem && to < 1 - Hem)
        {
            var half = width * ClothHeight / 2;
            using var light = new SKPaint { Color = slope > 0 ? SKColors.White.WithAlpha((byte)MathF.Min(Lightest, slope * Contrast))
                : Ink.Outline.WithAlpha((byte)MathF.Min(Darkest, -slope * Contrast)) };
            canvas.DrawRect(new SKRect(left, -half, right, half), light);
        }
        canvas.Restore();
    }

    static float Rise(float share, float moment) => Reach * MathF.Min(1, share * Quiet) * MathF.Sin((share * Waves - moment) * 2 * MathF.PI);
}

public static class Flagpoles
{
    const float PoleWidth = 11, KnobWidth = 19;

    /// <summary>Adds a player's flag, which lies flat.</summary>
    public static Image AddFlag(this SceneObject parent, int flag, float x, float y, float width) => parent.AddPicture(ConfigManager.GetFlagSprite(flag), x, y, width);

    /// <summary>
    /// Adds a clan's flag, which waves. Its pole belongs at its left edge: add it with <see cref="AddPole"/> where the
    /// scenery doesn't show one.
    /// </summary>
    public static WavingFlag AddWavingFlag(this SceneObject parent, int flag, float left, float top, float width)
    {
        var made = Pieces.Begin(parent, "Flag", left, top, width, width * 0.74f);
        var waving = made.Add<WavingFlag>();
        waving.Flag = flag;
        made.Ready();
        return waving;
    }

    /// <summary>Adds a pole with a golden knob, for flags in rows.</summary>
    public static void AddPole(this SceneObject parent, float x, float top, float height)
    {
        parent.AddShade(x - PoleWidth / 2, top + KnobWidth / 2, PoleWidth, height - KnobWidth / 2, Ink.Outline, PoleWidth / 2);
        parent.AddShade(x - KnobWidth / 2, top, KnobWidth, KnobWidth, Ink.Outline, KnobWidth / 2);
        parent.AddShade(x - KnobWidth / 2 + 4, top + 4, KnobWidth - 8, KnobWidth - 8, Ink.Gold, KnobWidth / 2 - 4);
    }
}
