namespace WindingKeep.Climb;

/// <summary>The steps on which the first three stand, the highest in the middle.</summary>
static class PodiumSteps
{
    public const int Count = 3;
    const float Rise = 0.25f;

    static readonly string[] colours = [Tint.Legendary, Tint.Common, "bronze"];
    static readonly int[] columns = [1, 0, 2];

    /// <summary>The place counts from 0.</summary>
    public static SceneObject AddStep(this SceneObject parent, int place, float left, float width, float gap, float top, float bottom)
    {
        var step = parent.AddBox("Step", left + columns[place] * (width + gap), top, width, bottom - top);
        step.AddFilledFrame("slot", colours[place], 1.2f);
        return step;
    }

    /// <summary>Out of the ground, the third first.</summary>
    public static void Grow(this SceneObject step, float after)
    {
        var rect = step.Rect!;
        var place = rect.AnchoredPosition;
        var fade = step.Add<OpacityGroup>();
        fade.Opacity = 0;
        Tween.Share(step, Rise, share =>
        {
            fade.Opacity = Math.Clamp(share, 0, 1);
            rect.AnchoredPosition = place - new System.Numerics.Vector2(0, (1 - share) * rect.Height / 2);
        }).Ease(Ease.OutBack).After(after).InRealTime();
    }
}
