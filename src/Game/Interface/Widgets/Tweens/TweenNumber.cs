namespace Tarvik.GUI;

/// <summary>A number that runs to its new value in a label.</summary>
public sealed class TweenNumber : ValueTweener<long>
{
    Label? label;
    long number;

    public TweenNumber() => to = 1;

    /// <summary>Stands before the number.</summary>
    public string header { get; set; } = "";

    /// <summary>How the number is written where digits alone don't do.</summary>
    public Func<long, string>? Write { get; set; }

    /// <summary>For money, which may need more digits than a wave has.</summary>
    public bool IsMoney { get; set; }

    public override long value
    {
        get => number;
        set
        {
            number = value;
            if (label != null) label!.Text = header + (Write is null ? value.ToString() : Write(value));
        }
    }

    protected override void OnWake() => label = Object.Get<InterfaceRoot>() is null ? Object.GetInChildren<Label>(includeInactive: true) : null;

    protected override void OnUpdate(float factor, bool isFinished)
    {
        factor = Math.Clamp(factor, 0, 1);
        value = IsMoney ? from + (long)((to - from) * (double)factor) : (int)(from + ((float)to - from) * factor);
    }

    public static TweenNumber? Begin(SceneObject target, float duration, long number) => Begin<TweenNumber>(target, duration, number);
}

public static class Counters
{
    /// <summary>A number runs to its new value. A newer one takes over from it.</summary>
    public static void CountTo(this Label label, long from, long to, Func<long, string> write, float seconds = 0.5f)
    {
        if (UITweener.Begin<TweenNumber>(label.Object, seconds) is not { } count) return;
        (count.Write, count.IsMoney, count.method) = (write, true, UITweener.Method.EaseOut);
        (count.from, count.to) = (from, to);
        count.SetCurrentValueToStart();
    }
}
