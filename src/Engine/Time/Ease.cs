/*
 * Turns a share of time into a share of the way, for animations. At picks the curve, and the
 * helpers hold the shapes that several curves share. Back and Bounce are written as Out curves;
 * their In forms are the same curve turned around, 1 - f(1 - t), and their InOut forms join two
 * halves at half size. Nothing limits t to 0 to 1 except in OutElastic.
 */
namespace WindingKeep.Engine;

public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    OutElastic,
}

public static class Easings
{
    /// <summary>Returns the share of the way that is done after a share of the time.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad => Out(t, 2),
        Ease.InOutQuad => InOut(t, 2),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => Out(t, 3),
        Ease.InOutCubic => InOut(t, 3),
        Ease.InQuart => t * t * t * t,
        Ease.OutQuart => Out(t, 4),
        Ease.InOutQuart => InOut(t, 4),
        Ease.InQuint => t * t * t * t * t,
        Ease.OutQuint => Out(t, 5),
        Ease.InOutQuint => InOut(t, 5),
        Ease.InBack => 1 - Back(1 - t),
        Ease.OutBack => Back(t),
        Ease.InOutBack => t < 0.5f ? (1 - Back(1 - 2 * t)) / 2 : (1 + Back(2 * t - 1)) / 2,
        Ease.InBounce => 1 - Bounce(1 - t),
        Ease.OutBounce => Bounce(t),
        Ease.InOutBounce => t < 0.5f ? (1 - Bounce(1 - 2 * t)) / 2 : (1 + Bounce(2 * t - 1)) / 2,
        Ease.OutElastic => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, -10 * t) * MathF.Sin((10 * t - 0.75f) * 2 * MathF.PI / 3) + 1,
        _ => t,
    };

    static float Out(float t, int power) => 1 - MathF.Pow(1 - t, power);

    /// <summary>
    /// The second half mirrors the first: with power 2, 0.25 gives 0.125 and 0.75 gives 0.875.
    /// </summary>
    static float InOut(float t, int power) =>
        t < 0.5f ? MathF.Pow(2 * t, power) / 2 : 1 - MathF.Pow(2 - 2 * t, power) / 2;

    /// <summary>
    /// Starts at 0, passes the goal to about 1.1 near t = 0.58, and returns to 1.
    /// </summary>
    static float Back(float t)
    {
        const float Overshoot = 1.70158f;
        var u = t - 1;
        return 1 + (Overshoot + 1) * u * u * u + Overshoot * u * u;
    }

    /// <summary>
    /// Four parabolas that meet at 1; between them the value dips to 0.75, 0.9375 and 0.984375.
    /// </summary>
    static float Bounce(float t)
    {
        const float Height = 7.5625f, Width = 2.75f;
        if (t < 1 / Width) return Height * t * t;
        // The assignment moves t to the middle of this arc before the second factor reads it, so
        // the shifted t is squared.
        if (t < 2 / Width) return Height * (t -= 1.5f / Width) * t + 0.75f;
        if (t < 2.5f / Width) return Height * (t -= 2.25f / Width) * t + 0.9375f;
        return Height * (t -= 2.625f / Width) * t + 0.984375f;
    }
}
