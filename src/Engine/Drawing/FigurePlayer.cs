namespace WindingKeep.Engine;

/// <summary>
/// Knows which clip a figure plays. The moment shown follows from the time at which the clip began, so nothing has to be
/// updated, and a battle without a window spends no time on looks.
/// </summary>
public sealed class FigurePlayer
{
    Clips clips = Clips.None;
    Clip? now, next;
    // At the time "start" the clip stood at "from". Its marks were reported up to "told".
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

    /// <summary>Changes the speed from the moment shown on; 0 stands still.</summary>
    public void SetSpeed(float speed, double time)
    {
        if (Speed == speed) return;
        (from, start) = (Moment(time), time);
        Speed = speed;
    }

    /// <summary>
    /// Goes back to the resting clip as if it had begun at this time. Callers vary the time so that equal
    /// figures don't move in step.
    /// </summary>
    public void Rest(double time) => Begin(clips.Rest, null, time);

    /// <summary>
    /// Plays a clip once, or for ever if it loops, and then another one or the resting clip. When held, it stays in its last
    /// pose instead. Returns false when the figure has no such clip.
    /// </summary>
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

    /// <summary>Reports the marks that the clips have passed since the last call.</summary>
    public void Tell(double time, Action<string> listener)
    {
        var (before, moment, round) = (told, Moment(time), begun);
        told = moment;
        if (now is null || moment <= before) return;
        var after = now.Loops ? null : next;
        if (!Tell(now, before, moment, round, listener) || after is null || moment < now.Length) return;
        Tell(after, before - now.Length, moment - now.Length, round, listener);
    }

    /// <summary>Reports the marks of one clip. Returns false when a listener has begun another clip.</summary>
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
