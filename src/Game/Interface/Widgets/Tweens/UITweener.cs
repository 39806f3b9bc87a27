namespace Tarvik.GUI;

/// <summary>
/// A motion that belongs to an object. It can be played forwards and backwards again and again. For a motion that is started once
/// and forgotten, use a <see cref="Tween"/>. How a factor becomes a value is in <c>UITweener.Curves.cs</c>.
/// </summary>
public abstract partial class UITweener : Component
{
    public enum Style { Once, Loop, PingPong }
    public enum Direction { Reverse = -1, Toggle, Forward }

    sealed class Finishing
    {
        public UITweener? Now;
    }

    const float AtOnce = 1000;

    static readonly WorldLocal<Finishing> finishing = new(() => new Finishing());

    List<EventDelegate> finished = [], running = [];
    bool mStarted;
    double mStartTime;
    float mDuration, mAmountPerDelta = AtOnce, mFactor;

    /// <summary>The motion whose <see cref="onFinished"/> is running now, or null.</summary>
    public static UITweener? current => finishing.Value.Now;

    public Style style { get; set; }
    public bool ignoreTimeScale { get; set; } = true;
    public float delay { get; set; }
    public float duration { get; set; } = 1;
    public float timeScale { get; set; } = 1;
    /// <summary>True when it moves with the steps of the board instead of the frames.</summary>
    public bool useFixedUpdate { get; set; }
    /// <summary><see cref="Begin{T}"/> reuses only motions of group 0.</summary>
    public int tweenGroup { get; set; }

    public IReadOnlyList<EventDelegate> onFinished => finished;

    /// <summary>Share of the way per second. Negative while it plays backwards.</summary>
    public float amountPerDelta
    {
        get
        {
            if (duration == 0) return AtOnce;
            if (mDuration == duration) return mAmountPerDelta;
            mDuration = duration;
            return mAmountPerDelta = mAmountPerDelta < 0 ? -1 / duration : 1 / duration;
        }
    }

    public float tweenFactor
    {
        get => mFactor;
        set => mFactor = Math.Clamp(value, 0, 1);
    }

    public Direction direction => amountPerDelta < 0 ? Direction.Reverse : Direction.Forward;

    /// <summary>Sets the value that belongs to a factor.</summary>
    protected abstract void OnUpdate(float factor, bool isFinished);

    public virtual void SetStartToCurrentValue() { }
    public virtual void SetEndToCurrentValue() { }

    protected override void OnStart() => DoUpdate();

    protected override void OnUpdate()
    {
        if (!useFixedUpdate) DoUpdate();
    }

    protected override void OnStep()
    {
        if (useFixedUpdate) DoUpdate();
    }

    protected override void OnDisable() => mStarted = false;

    void DoUpdate()
    {
        var (time, isReal) = (World.Time, ignoreTimeScale && !useFixedUpdate);
        var (passed, now) = isReal ? (time.RealDelta, time.RealTime) : (time.Delta, time.GameTime);
        if (!mStarted) (passed, mStarted, mStartTime) = (0, true, now + delay);
        if (now < mStartTime) return;
        mFactor += duration == 0 ? 1 : amountPerDelta * passed * timeScale;
        if (style != Style.Once) Repeat();
        else if (duration == 0 || mFactor is > 1 or < 0)
        {
            mFactor = Math.Clamp(mFactor, 0, 1);
            End();
            return;
        }
        Sample(mFactor, false);
    }

    void Repeat()
    {
        if (style == Style.Loop)
        {
            if (mFactor > 1) mFactor -= MathF.Floor(mFactor);
            return;
        }
        if (mFactor is >= 0 and <= 1) return;
        mFactor = mFactor > 1 ? 1 - (mFactor - MathF.Floor(mFactor)) : -mFactor - MathF.Floor(-mFactor);
        mAmountPerDelta = -mAmountPerDelta;
    }

    void End()
    {
        Sample(mFactor, true);
        Enabled = false;
        var now = finishing.Value;
        // A callback may play the motion again and end it at once. The callbacks must not run a second time inside themselves.
        if (ReferenceEquals(now.Now, this)) return;
        var before = now.Now;
        now.Now = this;
        (running, finished) = (finished, running);
        EventDelegate.Execute(running);
        foreach (var entry in running) EventDelegate.Add(finished, entry);
        running.Clear();
        now.Now = before;
    }

    public void Play() => Play(true);
    public void PlayForward() => Play(true);
    public void PlayReverse() => Play(false);

    public virtual void Play(bool forward)
    {
        mAmountPerDelta = forward ? MathF.Abs(amountPerDelta) : -MathF.Abs(amountPerDelta);
        if (!Enabled)
        {
            Enabled = true;
            mStarted = false;
        }
        DoUpdate();
    }

    /// <summary>Goes back to the end from which it plays: the start when it plays forwards, the goal when it plays backwards.</summary>
    public void ResetToBeginning()
    {
        mStarted = false;
        mFactor = amountPerDelta < 0 ? 1 : 0;
        Sample(mFactor, false);
    }

    public void Toggle()
    {
        mAmountPerDelta = mFactor > 0 ? -MathF.Abs(amountPerDelta) : MathF.Abs(amountPerDelta);
        Enabled = true;
    }

    /// <summary>Jumps to the end without running <see cref="onFinished"/>.</summary>
    public void Finish()
    {
        if (!Enabled) return;
        Sample(mAmountPerDelta > 0 ? 1 : 0, true);
        Enabled = false;
    }

    /// <summary>Makes the present value both ends of the motion, unless it has already started.</summary>
    public void Reset()
    {
        if (mStarted) return;
        SetStartToCurrentValue();
        SetEndToCurrentValue();
    }

    public void SetOnFinished(Action callback) => EventDelegate.Set(finished, callback);

    public void SetOnFinished(EventDelegate entry) => EventDelegate.Set(finished, entry);

    public void AddOnFinished(EventDelegate entry) => EventDelegate.Add(finished, entry);

    public void AddOnFinished(Action callback, bool oneShot = false) => EventDelegate.Add(finished, callback, oneShot);

    public void RemoveOnFinished(Action callback)
    {
        EventDelegate.Remove(finished, callback);
        EventDelegate.Remove(running, callback);
    }

    public void RemoveOnFinished(EventDelegate entry)
    {
        EventDelegate.Remove(finished, entry);
        EventDelegate.Remove(running, entry);
    }

    /// <summary>
    /// Starts the object's motion of this type anew, or adds one, so that repeated calls add no more. Returns null if the
    /// object is destroyed.
    /// </summary>
    public static T? Begin<T>(SceneObject target, float duration, float delay = 0) where T : UITweener, new()
    {
        if (target == null)
        {
            World.Current.Log.Error($"Unable to add {typeof(T).Name} to {target}");
            return null;
        }
        var tween = FindFree<T>(target) ?? target.Add<T>();
        tween.Restart(duration, delay);
        return tween;
    }

    static T? FindFree<T>(SceneObject target) where T : UITweener
    {
        foreach (var component in target.Components)
            if (component is T { tweenGroup: 0 } found && found != null) return found;
        return null;
    }

    void Restart(float seconds, float wait)
    {
        (mStarted, mFactor, duration, mDuration, delay) = (false, 0, seconds, seconds, wait);
        mAmountPerDelta = seconds > 0 ? 1 / seconds : AtOnce;
        (style, animationCurve) = (Style.Once, Ease.Linear);
        finished.Clear();
        running.Clear();
        Enabled = true;
    }
}
