/*
 * One value stands for three kinds of position, and the base class blends it between its ends. The
 * getter and the setter must choose the same kind, or a motion would start from one and write to
 * another.
 */
namespace Tarvik.GUI;

/// <summary>Moves an object: in its parent, in the world, or counted from its anchors.</summary>
public sealed class TweenPosition : VectorTweener
{
    public bool worldSpace { get; set; }
    public bool rectPos { get; set; }

    public override Vector3 value
    {
        get => rectPos && Object.Rect is { } rect ? new Vector3(rect.AnchoredPosition, 0) : worldSpace ? Object.Position : Object.LocalPosition;
        set
        {
            if (rectPos && Object.Rect is { } rect) rect.AnchoredPosition = new Vector2(value.X, value.Y);
            else if (worldSpace) Object.Position = value;
            else Object.LocalPosition = value;
        }
    }

    public static TweenPosition? Begin(SceneObject target, float duration, Vector3 pos) => Begin<TweenPosition>(target, duration, pos);

    public static TweenPosition? Begin(SceneObject target, float duration, Vector3 pos, bool worldSpace)
    {
        if (Begin<TweenPosition>(target, duration) is not { } tween) return null;
        // Must come before Aim, which reads the present value as the start.
        tween.worldSpace = worldSpace;
        tween.Aim(pos);
        return tween;
    }
}
