namespace Tarvik.GUI;

/// <summary>Moves a value from one end to the other.</summary>
public abstract class ValueTweener<T> : UITweener where T : struct
{
    public T from { get; set; }
    public T to { get; set; }

    /// <summary>The value as it is shown now.</summary>
    public abstract T value { get; set; }

    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
    public void SetCurrentValueToStart() => value = from;
    public void SetCurrentValueToEnd() => value = to;

    /// <summary>Moves from the present value to a goal. Without a duration it is there at once.</summary>
    internal void Aim(T goal)
    {
        (from, to) = (value, goal);
        if (duration > 0) return;
        Sample(1, true);
        Enabled = false;
    }

    protected static TTween? Begin<TTween>(SceneObject target, float duration, T goal, float delay = 0) where TTween : ValueTweener<T>, new()
    {
        var tween = Begin<TTween>(target, duration, delay);
        tween?.Aim(goal);
        return tween;
    }
}

/// <summary>Moves a vector. Bounces and springs carry it beyond its ends.</summary>
public abstract class VectorTweener : ValueTweener<Vector3>
{
    protected override void OnUpdate(float factor, bool isFinished) => value = from * (1 - factor) + to * factor;
}
