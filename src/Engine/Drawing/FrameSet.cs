namespace WindingKeep.Engine;

/// <summary>A clip of a figure as images at the size shown, each drawn when first needed.</summary>
public sealed class FrameSet
{
    const float FramesPerSecond = 24;

    readonly PartImages parts;
    readonly Clip? clip;
    readonly Look look;
    readonly bool mirrored;
    readonly ulong shown;
    readonly Baked?[] frames;

    internal FrameSet(PartImages parts, Clip? clip, Look look, bool mirrored, ulong shown)
    {
        (this.parts, this.clip, this.look, this.mirrored, this.shown) = (parts, clip, look, mirrored, shown);
        frames = new Baked?[clip is null ? 1 : Math.Max(1, (int)MathF.Round(clip.Length * FramesPerSecond)) + (clip.Loops ? 0 : 1)];
    }

    /// <summary>The frame of a moment, or the nearest earlier one that is ready when there is no time left to draw it.</summary>
    public Baked At(float time, Painter painter)
    {
        var number = NumberAt(time);
        if (frames[number] is { } ready) return ready;
        if (painter.HasTimeToRenew()) return At(time);
        for (var i = 1; i < frames.Length; i++)
            if (frames[(number - i + frames.Length) % frames.Length] is { } near) return near;
        return At(time);
    }

    int NumberAt(float time)
    {
        if (clip is null) return 0;
        var number = (int)(clip.Wrap(time) * FramesPerSecond + 0.001f);
        return clip.Loops ? number % frames.Length : Math.Min(number, frames.Length - 1);
    }

    public Baked At(float time)
    {
        var number = NumberAt(time);
        return frames[number] ??= parts.Frame(clip, number / FramesPerSecond, look, mirrored, shown);
    }
}
