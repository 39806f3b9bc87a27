/*
 * Opacity runs between two ends, on whichever component Faded finds. The getter and the setter
 * switch over the same kinds, so a new kind needs a case in both.
 */
namespace Tarvik.GUI;

/// <summary>Fades an object: all of it if it has an <see cref="OpacityGroup"/>, else its picture, else the first picture below it.</summary>
public sealed class TweenAlpha : ValueTweener<float>
{
    Component? faded;

    /// <summary>
    /// The first match is kept, so a component of higher rank added later is not noticed while this
    /// one remains.
    /// </summary>
    Component? Faded => faded != null ? faded
        : faded = (Component?)Object.Get<OpacityGroup>() ?? Object.Get<Graphic>() ?? (Component?)Object.Get<BoardVisual>() ?? Object.GetInChildren<Graphic>(includeInactive: true);

    public override float value
    {
        get => Faded switch
        {
            OpacityGroup group => group.Opacity,
            Graphic graphic => graphic.Opacity,
            BoardVisual visual => visual.Opacity,
            _ => 1,
        };
        set
        {
            switch (Faded)
            {
                case OpacityGroup group: group.Opacity = value; break;
                case Graphic graphic: graphic.Opacity = value; break;
                case BoardVisual visual: visual.Opacity = value; break;
            }
        }
    }

    /// <summary>
    /// Clamped because a curve may overshoot: from 0.2 to 0.8, a factor of 1.1 still gives 0.8.
    /// </summary>
    protected override void OnUpdate(float factor, bool isFinished) => value = from + (to - from) * Math.Clamp(factor, 0, 1);

    public static TweenAlpha? Begin(SceneObject target, float duration, float alpha, float delay = 0) => Begin<TweenAlpha>(target, duration, alpha, delay);
}
