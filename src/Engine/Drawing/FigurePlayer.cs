namespace WindingKeep.Engine;

/// <summary>
/// What a figure is doing. Nothing runs along with it: the moment shown follows from when a clip was begun, so a battle
/// without a window pays nothing for looks.
/// </summary>
public sealed class FigurePlayer
{
    Clips clips = Clips.None;
    Clip? now, next;
    // At the time "start" the clip stood at "from"; "told" is how far its marks were told.
    double start;
    float from, told;
    int begun;

    public Clips Clips
    {
        get => clips;
        set
        {
            if (ReferenceEquals(clips, value)) return;
            clips = value;
            Rest(start);
        }
    }

    public float Speed { get; private set; } = 1;

    /// <summary>Faster, slower or, at 0, standing still: from the moment shown on.</summary>
    public void SetSpeed(float speed, double time)
    {
        if (Speed == speed) return;
        (from, start) = (Moment(time), time);
        Speed = speed;
    }

    /// <summary>Goes back to the resting clip, begun at a moment of its own so that equal figures don't move in step.</summary>
    public void Rest(double time) => Begin(clips.Rest, null, time);

    /// <summary>Plays a clip once, or on and on if it loops; then the next one, or the resting clip. Held, it ends in its last pose.</summary>
    public bool Play(string name, double time, string? then = null, bool hold = false)
    {
        if (clips.Find(name) is not { } clip) return false;
        var after = hold ? null : clips.Find(then) ?? clips.Rest;
        Begin(clip, ReferenceEquals(after, clip) ? null : after, time);
        return true;
    }

    void Begin(Clip? clip, Clip? after, double time)
    {
        (now, next, start, from, told) = (clip, after, time, 0, -1);
        begun++;
    }

    float Moment(double time) => from + (float)(time - start) * Speed;

    public Clip? At(double time, out float at)
    {
        at = Moment(time);
        if (now is not { Loops: false } || next is null || at < now.Length) return now;
        at -= now.Length;
        return next;
    }

    /// <summary>Tells which marks the clips have passed since this was last asked.</summary>
    public void Tell(double time, Action<string> listener)
    {
        var (before, moment, round) = (told, Moment(time), begun);
        told = moment;
        if (now is null || moment <= before) return;
        var after = now.Loops ? null : next;
        if (!Tell(now, before, moment, round, listener) || after is null || moment < now.Length) return;
        Tell(after, before - now.Length, moment - now.Length, round, listener);
    }

    /// <summary>False when a listener began something else.</summary>
    bool Tell(Clip clip, float before, float moment, int round, Action<string> listener)
    {
        foreach (var (mark, name) in clip.Events)
        {
            var passed = clip.Loops ? MathF.Floor((moment - mark) / clip.Length) > MathF.Floor((before - mark) / clip.Length) && moment >= mark : before < mark && mark <= moment;
            if (passed) listener(name);
            if (begun != round) return false;
        }
        return true;
    }
}
