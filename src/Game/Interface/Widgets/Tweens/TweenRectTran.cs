namespace Tarvik.GUI;

/// <summary>Changes the size of an object. The layout around it follows in the same frame.</summary>
public sealed class TweenRectTran : ValueTweener<Vector2>
{
    public override Vector2 value
    {
        get => Object.Rect!.SizeDelta;
        set => Object.Rect!.SetSize(value.X, value.Y);
    }

    protected override void OnUpdate(float factor, bool isFinished) => value = from * (1 - factor) + to * factor;

    public static TweenRectTran? Begin(SceneObject target, float duration, Vector2 size) => Begin<TweenRectTran>(target, duration, size);
}
