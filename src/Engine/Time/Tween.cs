namespace WindingKeep.Engine;

/// <summary>
/// Changes a value gradually. A tween belongs to an owner and is stopped when the owner's life ends. It runs in game time
/// unless <see cref="InRealTime"/> is called.
/// </summary>
public sealed class Tween
{
    enum Repeat { Once, Loop, PingPong }

    readonly Action<float> set;
    readonly int life;
    float passed, wait;
    Ease ease = Engine.Ease.OutQuad;
    Repeat repeat;
    Action? done;

    internal Tween(Thing owner, float seconds, Action<float> set)
    {
        Owner = owner;
        Seconds = MathF.Max(seconds, 0);
        this.set = set;
        life = Things.LifeOf(owner);
    }

    public Thing Owner { get; }
    public float Seconds { get; }
    public bool IsRealTime { get; private set; }
    public bool IsDone { get; private set; }
    internal bool IsPunch { get; private init; }

    /// <summary>Calls the action with a share that goes from 0 to 1 within these seconds.</summary>
    public static Tween Share(Thing owner, float seconds, Action<float> set) => World.Current.Tweens.Add(new Tween(owner, seconds, set));

    public static Tween To(Thing owner, float from, float to, float seconds, Action<float> set) =>
        Share(owner, seconds, t => set(from + (to - from) * t));

    public static Tween MoveTo(SceneObject target, Vector3 position, float seconds)
    {
        var from = target.Position;
        return Share(target, seconds, t => target.Position = Vector3.Lerp(from, position, t));
    }

    public static Tween LocalMoveTo(SceneObject target, Vector3 position, float seconds)
    {
        var from = target.LocalPosition;
        return Share(target, seconds, t => target.LocalPosition = Vector3.Lerp(from, position, t));
    }

    public static Tween ScaleTo(SceneObject target, float scale, float seconds) => ScaleTo(target, new Vector3(scale), seconds);

    public static Tween ScaleTo(SceneObject target, Vector3 scale, float seconds)
    {
        var from = target.LocalScale;
        return Share(target, seconds, t => target.LocalScale = Vector3.Lerp(from, scale, t));
    }

    public static Tween RotateTo(SceneObject target, Vector3 degrees, float seconds)
    {
        var from = target.LocalRotation;
        return Share(target, seconds, t => target.LocalRotation = Vector3.Lerp(from, degrees, t));
    }

    /// <summary>
    /// Swings the scale around its present value and back to it. A punch that is still swinging is completed first, or the
    /// scale would end where that one was.
    /// </summary>
    public static Tween PunchScale(SceneObject target, Vector3 strength, float seconds, int vibrato = 6)
    {
        World.Current.Tweens.EndPunch(target);
        var from = target.LocalScale;
        return Punch(target, seconds, vibrato, swing => target.LocalScale = from + strength * swing);
    }

    /// <summary>Does the same with the place of a rectangle within its parent.</summary>
    public static Tween PunchPosition(Rect target, Vector2 strength, float seconds, int vibrato = 6)
    {
        World.Current.Tweens.EndPunch(target);
        var from = target.AnchoredPosition;
        return Punch(target, seconds, vibrato, swing => target.AnchoredPosition = from + strength * swing);
    }

    static Tween Punch(Thing target, float seconds, int vibrato, Action<float> set) =>
        World.Current.Tweens.Add(new Tween(target, seconds, t => set(MathF.Sin(t * vibrato * MathF.PI) * (1 - t))) { IsPunch = true }).Ease(Engine.Ease.Linear);

    public static void StopAll(Thing owner) => World.Current.Tweens.StopAll(owner);

    public Tween Ease(Ease by)
    {
        ease = by;
        return this;
    }

    public Tween InRealTime()
    {
        IsRealTime = true;
        return this;
    }

    public Tween After(float seconds)
    {
        wait = seconds;
        return this;
    }

    public Tween Loop()
    {
        repeat = Repeat.Loop;
        return this;
    }

    public Tween PingPong()
    {
        repeat = Repeat.PingPong;
        return this;
    }

    /// <summary>Adds an action that is called once at the end, but not when the tween is stopped or its owner's life ends.</summary>
    public Tween OnDone(Action action)
    {
        done += action;
        return this;
    }

    public void Stop() => IsDone = true;

    /// <summary>Sets the final value at once and ends the tween.</summary>
    public void Complete()
    {
        if (IsDone || Owner.Gone) return;
        IsDone = true;
        set(ease.At(1));
        done?.Invoke();
    }

    internal void Advance(float seconds)
    {
        if (Owner.Gone || Things.LifeOf(Owner) != life) IsDone = true;
        if (IsDone) return;
        if (wait > 0 && (wait -= seconds) > 0) return;
        passed += seconds;
        if (repeat == Repeat.Once && passed >= Seconds)
        {
            Complete();
            return;
        }
        var turns = Seconds > 0 ? passed / Seconds : 0;
        var share = repeat == Repeat.Once ? turns : turns - MathF.Floor(turns);
        if (repeat == Repeat.PingPong && (int)turns % 2 == 1) share = 1 - share;
        set(ease.At(share));
    }
}

sealed class TweenRunner(World world)
{
    readonly List<Tween> tweens = [];

    public Tween Add(Tween tween)
    {
        tweens.Add(tween);
        return tween;
    }

    public void StopAll(Thing owner)
    {
        foreach (var tween in tweens)
            if (ReferenceEquals(tween.Owner, owner)) tween.Stop();
    }

    public void EndPunch(Thing owner) => tweens.Find(t => t.IsPunch && !t.IsDone && ReferenceEquals(t.Owner, owner))?.Complete();

    public void Run(bool realTime)
    {
        if (tweens.Count == 0) return;
        var seconds = realTime ? world.Time.RealDelta : Clock.Step;
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            if (tweens[i].IsRealTime != realTime) continue;
            try
            {
                tweens[i].Advance(seconds);
            }
            catch (Exception failure)
            {
                tweens[i].Stop();
                world.Log.Error(failure, $"A tween of {tweens[i].Owner}");
            }
        }
        tweens.RemoveAll(static t => t.IsDone);
    }
}
