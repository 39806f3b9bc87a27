namespace WindingKeep.Interface.Kit;

/// <summary>Shows how far something has come. The bar fills in reading direction.</summary>
public sealed class KitBar : Component
{
    const float RoundEnd = 0.9f;

    float share;

    public Image Fill { get; internal set; } = null!;
    public Label Label { get; internal set; } = null!;

    public string Text
    {
        get => Label.Text;
        set => Label.Text = value;
    }

    public string? Colour
    {
        get => Fill.Colour;
        set => Fill.Colour = value;
    }

    public float Share
    {
        get => share;
        set
        {
            share = Math.Clamp(value, 0, 1);
            Fill.FillAmount = share > 0 ? MathF.Max(share, RoundEnd * Fill.Rect.Height / Fill.Rect.Width) : 0;
        }
    }

    /// <summary>Draws the filling anew after the bar was made longer or shorter, because its least length depends on that.</summary>
    public void Refit() => Share = share;

    /// <summary>
    /// Shows a count like "3/10", green once it is complete. If <paramref name="need"/> is 0, the highest level is reached
    /// and the bar is full.
    /// </summary>
    public void ShowCount(long have, long need)
    {
        if (need <= 0)
        {
            (Share, Colour, Text) = (1, Tint.Blue, Localization.Get("Max"));
            return;
        }
        Share = have / (float)need;
        Colour = have >= need ? Tint.Green : Tint.Blue;
        Text = string.Create(Localization.Numbers, $"{have}/{need}");
    }
}

public static class Bars
{
    const float PictureHeight = 56, TextShare = 0.68f;

    public static KitBar AddBar(this SceneObject parent, float left, float top, float width, float height, float share = 0, string? colour = null, string text = "")
    {
        var made = Pieces.Begin(parent, "Bar", left, top, width, height);
        var bar = made.Add<KitBar>();
        made.AddFilledFrame("bar", null, height / PictureHeight, "trough");
        bar.Fill = made.AddFilledFrame("bar", colour ?? Tint.Green, height / PictureHeight, "fill");
        bar.Fill.FillFrom = ReadingOrder.IsMirrored(parent) ? FillFrom.Right : FillFrom.Left;
        bar.Label = made.AddText(text, 12, -2, width - 24, height, Letters.Bright(MathF.Max(TextFit.Readable, height * TextShare)));
        bar.Label.Rect.Fill(12, -2, 12, 2);
        bar.Share = share;
        made.Ready();
        return bar;
    }
}
