namespace WindingKeep.Engine;

/// <summary>How a figure looks in a special state.</summary>
public enum Look : byte { Normal, White, Frozen, Grey, Burnt, Shadow, Cold }

static class Looks
{
    static readonly SKColorFilter?[] filters =
    [
        null,
        SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcATop),
        // Frozen: ice keeps its dark outlines, because a tint alone would look like glass.
        SKColorFilter.CreateColorMatrix([.25f, .35f, .1f, 0, .06f, .3f, .45f, .15f, 0, .18f, .2f, .3f, .1f, 0, .45f, 0, 0, 0, 1, 0]),
        SKColorFilter.CreateColorMatrix([.2f, .3f, .1f, 0, .12f, .2f, .3f, .1f, 0, .12f, .22f, .33f, .12f, 0, .18f, 0, 0, 0, 1, 0]),
        // Burnt: red-hot whatever the figure's own colours are, because a tint alone would leave a blue figure grey.
        SKColorFilter.CreateColorMatrix([.55f, .37f, .15f, 0, .19f, .15f, .44f, .08f, 0, .04f, .08f, .08f, .29f, 0, 0, 0, 0, 0, 1, 0]),
        SKColorFilter.CreateBlendMode(new SKColor(0xA02D1B45), SKBlendMode.SrcIn),
        // Cold: colder than usual, but not ice. The figure's own colours can still be recognised.
        SKColorFilter.CreateColorMatrix([.5f, .08f, .03f, 0, 0, .14f, .72f, .1f, 0, .05f, .18f, .3f, .7f, 0, .16f, 0, 0, 0, 1, 0]),
    ];

    /// <summary>Draws everything in this look from now on, until the canvas is restored.</summary>
    public static void Begin(SKCanvas canvas, Look look)
    {
        if (filters[(int)look] is not { } filter) return;
        using var layer = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(layer);
    }
}
