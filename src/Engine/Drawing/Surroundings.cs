namespace WindingKeep.Engine;

/// <summary>
/// Fills the window beside the canvas with the land of the background, blurred and darkened. PERF: the land is drawn once, as
/// small as the blur allows, and stretched onto the window only when something about it has changed.
/// </summary>
sealed class Surroundings : IDisposable
{
    /// <summary>Pixels of the window per pixel of the small image, in each direction.</summary>
    const int Coarseness = 8;
    /// <summary>The number of steps in which one land fades into another.</summary>
    const int StepsOfChange = 8;
    /// <summary>
    /// How much of the land at each edge is repeated beside the canvas, in widths of the canvas. What stands further
    /// inside is shown only once.
    /// </summary>
    const float Border = 0.33f;
    /// <summary>How far the repeated land may be stretched. Stretched further, it would be nothing but stripes.</summary>
    const float MostStretch = 2;
    /// <summary>The radius of the blur and the width of the canvas' shadow, as shares of the canvas' height.</summary>
    const float Softness = 0.006f, Shadow = 0.03f;
    /// <summary>The share of the way from the window's edge to the canvas on which the darkness of the edge fades.</summary>
    const float Vignette = 0.6f;

    static readonly SKColor nothing = new(0xFF15102A), dusk = new(0x8C15102A), night = new(0xD015102A);
    static readonly SKSamplingOptions plain = new(SKFilterMode.Nearest), smooth = new(SKFilterMode.Linear);

    readonly SKPaint paint = new();
    Picture? land, shownLand;
    SKColor veil, shownVeil;
    SKImage? image;
    SKSurface? mixture, veiled;
    SKRectI area;
    int width, height, stepsLeft;
    bool rests;

    /// <summary>Sets the picture that fills the canvas, and forgets the colours that lay on the one before.</summary>
    public void Continue(Picture picture) => (land, veil) = (picture, SKColor.Empty);

    /// <summary>Adds a colour that lies on the whole canvas.</summary>
    public void Darken(SKColor colour)
    {
        var (above, below) = (colour.Alpha / 255f, veil.Alpha / 255f * (1 - colour.Alpha / 255f));
        if (above + below > 0) veil = new SKColor(Mix(colour.Red, veil.Red), Mix(colour.Green, veil.Green), Mix(colour.Blue, veil.Blue), (byte)MathF.Round((above + below) * 255));

        byte Mix(byte upper, byte lower) => (byte)MathF.Round((upper * above + lower * below) / (above + below));
    }

    /// <summary>Begins a frame. No colour lies on the canvas yet.</summary>
    public void Begin() => veil = SKColor.Empty;

    /// <summary>Draws what has changed beside the canvas.</summary>
    /// <param name="isKept">Whether the window still shows the last frame.</param>
    /// <returns>Whether anything has changed there.</returns>
    public bool Draw(SKCanvas canvas, SKRectI canvasArea, int windowWidth, int windowHeight, bool isKept)
    {
        if ((canvasArea, windowWidth, windowHeight) != (area, width, height))
        {
            (area, width, height, isKept) = (canvasArea, windowWidth, windowHeight, false);
            Resize(isSeen: area.Width < width || area.Height < height);
        }
        if (mixture is null) return false;
        if (land != shownLand) MakeImage();
        // PERF: changes in the dark are drawn only in every second frame.
        rests = isKept && (!rests || stepsLeft == 0 && veil == shownVeil);
        if (rests) return false;
        if (stepsLeft > 0) Mix(isKept ? 1f / stepsLeft-- : 1);
        if (!isKept) stepsLeft = 0;
        using var shown = Veil();
        Put(canvas, shown, Left);
        Put(canvas, shown, Right);
        Put(canvas, shown, Above);
        Put(canvas, shown, Below);
        return true;
    }

    SKRectI Left => new(0, 0, area.Left, height);
    SKRectI Right => new(area.Right, 0, width, height);
    SKRectI Above => new(0, 0, width, area.Top);
    SKRectI Below => new(0, area.Bottom, width, height);

    SKImageInfo Small => Sheet.Info((width + Coarseness - 1) / Coarseness, (height + Coarseness - 1) / Coarseness).WithAlphaType(SKAlphaType.Opaque);

    void Resize(bool isSeen)
    {
        mixture?.Dispose();
        veiled?.Dispose();
        (mixture, veiled) = isSeen ? (SKSurface.Create(Small), SKSurface.Create(Small)) : (null, null);
        MakeImage();
    }

    void MakeImage()
    {
        image?.Dispose();
        image = land is null || mixture is null ? null : Sheet.Draw(Small.Width, Small.Height, DrawAll);
        (shownLand, stepsLeft) = (land, StepsOfChange);
    }

    /// <summary>Fades the new land in over the old one. A share of 1 leaves nothing of the old one.</summary>
    void Mix(float share)
    {
        paint.Color = nothing.WithAlpha((byte)(255 * share));
        if (image is null) mixture!.Canvas.DrawPaint(paint);
        else mixture!.Canvas.DrawImage(image, 0, 0, plain, paint);
    }

    SKImage Veil()
    {
        using var mixed = mixture!.Snapshot();
        veiled!.Canvas.DrawImage(mixed, 0, 0, plain);
        paint.Color = shownVeil = veil;
        veiled.Canvas.DrawPaint(paint);
        return veiled.Snapshot();
    }

    void Put(SKCanvas canvas, SKImage shown, SKRectI part)
    {
        if (part.Width <= 0 || part.Height <= 0) return;
        canvas.Save();
        canvas.ClipRect(part);
        canvas.DrawImage(shown, SKRect.Create(shown.Width * Coarseness, shown.Height * Coarseness), smooth);
        canvas.Restore();
    }

    void DrawAll(SKCanvas canvas)
    {
        canvas.Scale(1f / Coarseness);
        var (all, softness) = (new SKRect(0, 0, width, height), MathF.Max(Coarseness, Softness * area.Height));
        using var blur = SKImageFilter.CreateBlur(softness, softness, SKShaderTileMode.Clamp, null, all);
        using var soft = new SKPaint { ImageFilter = blur };
        canvas.SaveLayer(soft);
        DrawLand(canvas);
        DrawBeside(canvas, Left, area.Left, -1);
        DrawBeside(canvas, Right, area.Right, 1);
        DrawBeside(canvas, Above, area.Top, -1);
        DrawBeside(canvas, Below, area.Bottom, 1);
        canvas.Restore();
        DrawDusk(canvas);
    }

    /// <summary>
    /// Repeats the land outwards from the edge of the canvas, as in a row of mirrors: each repetition is the mirror
    /// image of the one before.
    /// </summary>
    void DrawBeside(SKCanvas canvas, SKRectI part, int edge, int outwards)
    {
        if (part.Width <= 0 || part.Height <= 0) return;
        var isAside = part.Height == height;
        float size = isAside ? part.Width : part.Height, stretch = size / (Border * area.Width);
        // The first mirror stands a little inside the canvas, because the very edge of the land is half transparent.
        var (mirrors, first) = ((int)MathF.Ceiling(stretch / MostStretch), edge - outwards * Coarseness);
        for (var mirror = 0; mirror < mirrors; mirror++)
        {
            var (near, far) = (edge + outwards * size * mirror / mirrors, edge + outwards * size * (mirror + 1) / mirrors);
            var (from, scale) = mirror % 2 == 0 ? (near, -MathF.Max(1, stretch / mirrors)) : (far, stretch / mirrors);
            var start = canvas.Save();
            canvas.ClipRect(isAside ? new SKRect(near, 0, far, height).Standardized : new SKRect(0, near, width, far).Standardized);
            canvas.Concat(isAside ? SKMatrix.CreateScaleTranslation(scale, 1, from - scale * first, 0) : SKMatrix.CreateScaleTranslation(1, scale, 0, from - scale * first));
            DrawLand(canvas);
            canvas.RestoreToCount(start);
        }
    }

    void DrawLand(SKCanvas canvas)
    {
        var (box, start) = (land!.Box, canvas.Save());
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(MathF.Max(area.Width / box.Width, area.Height / box.Height));
        canvas.Translate(-box.MidX, -box.MidY);
        land.Draw(canvas, shown: land.CommonParts);
        canvas.RestoreToCount(start);
    }

    /// <summary>Darkens the land, most of all next to the canvas, which casts a shadow, and towards the edges of the window.</summary>
    void DrawDusk(SKCanvas canvas)
    {
        var isWide = area.Width < width;
        float size = isWide ? width : height, from = (isWide ? area.Left : area.Top) / size, to = (isWide ? area.Right : area.Bottom) / size;
        var (fades, shadow) = (from * Vignette, MathF.Min(from * (1 - Vignette), Shadow * area.Height / size));
        using var shader = SKShader.CreateLinearGradient(default, isWide ? new SKPoint(size, 0) : new SKPoint(0, size),
            [night, dusk, dusk, night, night, dusk, dusk, night], [0, fades, from - shadow, from, to, to + shadow, 1 - fades, 1], SKShaderTileMode.Clamp);
        using var shade = new SKPaint { Shader = shader };
        canvas.DrawPaint(shade);
    }

    public void Dispose()
    {
        image?.Dispose();
        mixture?.Dispose();
        veiled?.Dispose();
        paint.Dispose();
    }
}
