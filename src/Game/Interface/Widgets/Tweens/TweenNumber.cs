namespace Tarvik.GUI;

/// <summary>Lets a number in a label run to its new value.</summary>
public sealed class TweenNumber : ValueTweener<long>
{
    Label? label;
    long number;

    public TweenNumber() => to = 1;

    /// <summary>The text before the number.</summary>
    public string header { get; set; } = "";

    /// <summary>How the number is written. Null means plain digits.</summary>
    public Func<long, string>? Write { get; set; }

    /// <summary>True for money, which can be too large for the less exact way in which other numbers are worked out.</summary>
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
    /// <summary>Lets a number run to its new value. A later call replaces one that still runs.</summary>
    public static void CountTo(this Label label, long from, long to, Func<long, string> write, float seconds = 0.5f)
    {
        if (UITweener.Begin<TweenNumber>(label.Object, seconds) is not { } count) return;
        (count.Write, count.IsMoney, count.method) = (write, true, UITweener.Method.EaseOut);
        (count.from, count.to) = (from, to);
        count.SetCurrentValueToStart();
    }
}
