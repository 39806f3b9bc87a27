namespace WindingKeep.Engine;

/// <summary>A clip of a figure as images at the size shown, each drawn when first needed.</summary>
public sealed class FrameSet
{
    const float FramesPerSecond = 24;

    readonly PartImages parts;
    readonly Clip? clip;
    readonly Look look;
    readonly bool mirrored;
    readonly Baked?[] frames;

    internal FrameSet(PartImages parts, Clip? clip, Look look, bool mirrored)
    {
        (this.parts, this.clip, this.look, this.mirrored) = (parts, clip, look, mirrored);
        frames = new Baked?[clip is null ? 1 : Math.Max(1, (int)MathF.Round(clip.Length * FramesPerSecond)) + (clip.Loops ? 0 : 1)];
    }

    public Baked At(float time)
    {
        var number = 0;
        if (clip is not null)
        {
            number = (int)(clip.Wrap(time) * FramesPerSecond + 0.001f);
            number = clip.Loops ? number % frames.Length : Math.Min(number, frames.Length - 1);
        }
        return frames[number] ??= parts.Frame(clip, number / FramesPerSecond, look, mirrored);
    }

    /// <summary>Draws all frames now, for a loading screen.</summary>
    public void Prepare()
    {
        for (var i = 0; i < frames.Length; i++) frames[i] ??= parts.Frame(clip, i / FramesPerSecond, look, mirrored);
    }
}
