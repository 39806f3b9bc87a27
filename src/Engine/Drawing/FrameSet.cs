namespace WindingKeep.Engine;

/// <summary>A clip of a figure as images at the size shown, each drawn when first needed.</summary>
public sealed class FrameSet
{
    /// <summary>Frames per second. A figure that only stands there moves slowly and needs fewer.</summary>
    const float Usual = 24, Standing = 16;

    /// <summary>From this many pixels on, frames aren't kept: they are drawn into one image again and again.</summary>
    const float LeastLarge = 80_000;

    readonly PartImages parts;
    readonly Clip? clip;
    readonly Look look;
    readonly bool mirrored;
    readonly float framesPerSecond;
    readonly ulong shown;
    readonly Baked?[] frames;
    readonly LiveFrame? live;
    readonly Action<SKCanvas, int> draw;

    internal FrameSet(PartImages parts, Clip? clip, Look look, bool mirrored, ulong shown, bool isAlone)
    {
        (this.parts, this.clip, this.look, this.mirrored, this.shown) = (parts, clip, look, mirrored, shown);
        framesPerSecond = isAlone && clip is { Name: "idle" } ? Standing : Usual;
        frames = new Baked?[clip is null ? 1 : Math.Max(1, (int)MathF.Round(clip.Length * framesPerSecond)) + (clip.Loops ? 0 : 1)];
        draw = Draw;
        if (isAlone && frames.Length > 1 && Reach() is { } reach && reach.Width * reach.Height >= LeastLarge) live = new LiveFrame(reach);
    }

    /// <summary>The number of images it holds once all frames were shown.</summary>
    public int Images => live is null ? frames.Length : 1;

    SKRect Reach()
    {
        var reach = parts.Reach(clip, 0, mirrored, shown);
        for (var number = 1; number < frames.Length; number++) reach = SKRect.Union(reach, parts.Reach(clip, number / framesPerSecond, mirrored, shown));
        return reach;
    }

    /// <summary>Returns the frame of a moment, or the nearest earlier one that is ready when there is no time left to draw it.</summary>
    public Baked At(float time, Painter painter)
    {
        var number = NumberAt(time);
        if (live is not null || frames[number] is not null || painter.HasTimeToRenew()) return At(time);
        for (var i = 1; i < frames.Length; i++)
            if (frames[(number - i + frames.Length) % frames.Length] is { } near) return near;
        return At(time);
    }

    /// <summary>
    /// Drops all frames but that of this moment, because the clip stands still. When it goes on, this frame
    /// stands in for the others.
    /// </summary>
    public void KeepOne(float time)
    {
        if (live is not null) return;
        var one = At(time);
        Array.Clear(frames);
        frames[NumberAt(time)] = one;
    }

    int NumberAt(float time)
    {
        if (clip is null) return 0;
        var number = (int)(clip.Wrap(time) * framesPerSecond + 0.001f);
        return clip.Loops ? number % frames.Length : Math.Min(number, frames.Length - 1);
    }

    public Baked At(float time)
    {
        var number = NumberAt(time);
        return live?.Show(number, draw) ?? (frames[number] ??= parts.Frame(clip, number / framesPerSecond, look, mirrored, shown));
    }

    void Draw(SKCanvas canvas, int number) => parts.Draw(canvas, clip, number / framesPerSecond, look, mirrored, shown);
}
