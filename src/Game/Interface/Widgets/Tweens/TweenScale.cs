namespace Tarvik.GUI;

public class TweenScale : VectorTweener
{
    public override Vector3 value
    {
        get => Object.LocalScale;
        set => Object.LocalScale = value;
    }

    public static TweenScale? Begin(SceneObject target, float duration, Vector3 scale) => Begin<TweenScale>(target, duration, scale);
}

/// <summary>Lets its object grow and shrink to be noticed. Only one thing on a screen should do so.</summary>
public sealed class AttentionPulse : TweenScale
{
    const float Growth = 1.04f, Seconds = 0.6f;

    public AttentionPulse()
    {
        (from, to, duration) = (Vector3.One, new Vector3(Growth), Seconds);
        (style, method) = (Style.PingPong, Method.EaseInOut);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        tweenFactor = 0;
        Object.LocalScale = Vector3.One;
    }
}
