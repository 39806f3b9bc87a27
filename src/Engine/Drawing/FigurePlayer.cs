namespace WindingKeep.Engine;

/// <summary>
/// What a figure is doing. Nothing runs along with it: the moment shown follows from when a clip was begun, so a battle
/// without a window pays nothing for looks.
/// </summary>
public sealed class FigurePlayer
{
    readonly record struct Playing(Clip? Clip, double Start, float Speed);

    Clips clips = Clips.None;
    Playing now, next;

    public Clips Clips
    {
        get => clips;
        set
        {
            if (ReferenceEquals(clips, value)) return;
            clips = value;
            Rest(now.Start);
        }
    }

    /// <summary>Speed of everything that is begun from now on.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes back to the resting clip, begun at a moment of its own so that equal figures don't move in step.</summary>
    public void Rest(double start) => (now, next) = (new Playing(clips.Rest, start, Speed), default);

    /// <summary>Plays a clip once, or on and on if it loops; then the next one, or the resting clip.</summary>
    public bool Play(string name, double time, string? then = null, bool hold = false)
    {
        if (clips.Find(name) is not { } clip) return false;
        now = new Playing(clip, time, Speed);
        next = hold ? now : new Playing(clips.Find(then) ?? clips.Rest, time + clip.Length / MathF.Max(Speed, 0.01f), Speed);
        return true;
    }

    public Clip? At(double time, out float at)
    {
        var playing = now;
        if (now.Clip is { Loops: false } && next.Clip is not null && !ReferenceEquals(next.Clip, now.Clip) && time >= next.Start) playing = next;
        at = (float)((time - playing.Start) * playing.Speed);
        return playing.Clip;
    }
}
