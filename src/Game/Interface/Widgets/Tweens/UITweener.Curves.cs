/*
 * Sample turns progress into the factor that a subclass applies: it clamps, shapes by method, then
 * by animationCurve, and calls OnUpdate. Only the input is clamped, so subclasses must cope with a
 * curve that leaves 0 to 1.
 */
namespace Tarvik.GUI;

public abstract partial class UITweener
{
    public enum Method { Linear, EaseIn, EaseOut, EaseInOut, BounceIn, BounceOut }

    const float QuarterTurn = 1.5707964f, FullTurn = 6.2831855f;

    public Method method { get; set; }
    /// <summary>Makes the curves of the easing methods sharper.</summary>
    public bool steeperCurves { get; set; }
    /// <summary>Applied to the result of <see cref="method"/>.</summary>
    public Ease animationCurve { get; set; }

    public void Sample(float factor, bool isFinished)
    {
        var v = Math.Clamp(factor, 0, 1);
        v = method switch
        {
            Method.EaseIn => EaseIn(v),
            Method.EaseOut => EaseOut(v),
            Method.EaseInOut => EaseInOut(v),
            Method.BounceIn => Bounce(v),
            Method.BounceOut => 1 - Bounce(1 - v),
            _ => v,
        };
        OnUpdate(animationCurve.At(v), isFinished);
    }

    float EaseIn(float v)
    {
        // Halfway this gives 1 - sin(45°), about 0.29, and squaring makes it about 0.09.
        v = 1 - MathF.Sin(QuarterTurn * (1 - v));
        return steeperCurves ? v * v : v;
    }

    float EaseOut(float v)
    {
        v = MathF.Sin(QuarterTurn * v);
        return steeperCurves ? 1 - (1 - v) * (1 - v) : v;
    }

    float EaseInOut(float v)
    {
        v -= MathF.Sin(FullTurn * v) / FullTurn;
        if (!steeperCurves) return v;
        // Each half is sharpened by its distance from the nearer end, which keeps 0, 0.5 and 1 in
        // place.
        var fromMiddle = v * 2 - 1;
        var rest = 1 - MathF.Abs(fromMiddle);
        return (fromMiddle < 0 ? -1 : 1) * (1 - rest * rest) * 0.5f + 0.5f;
    }

    /// <summary>
    /// Four parabolas that touch 1 where they meet, so BounceIn bounces near the goal and the
    /// mirrored BounceOut near the start.
    /// </summary>
    static float Bounce(float v)
    {
        // The first bounce is a little steeper, so that it meets the second.
        const float Steep = 7.5625f, First = 7.5685f;
        if (v < 0.363636f) return First * v * v;
        // The shift happens before the second v is read, so the offset is squared.
        if (v < 0.727272f) return Steep * (v -= 0.545454f) * v + 0.75f;
        if (v < 0.90909f) return Steep * (v -= 0.818181f) * v + 0.9375f;
        return Steep * (v -= 0.9545454f) * v + 0.984375f;
    }
}
