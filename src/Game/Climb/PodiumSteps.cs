namespace WindingKeep.Climb;

/// <summary>The podium for the first three places, with the highest step in the middle.</summary>
static class PodiumSteps
{
    public const int Count = 3;
    const float Rise = 0.25f;

    static readonly string[] colours = [Tint.Legendary, Tint.Common, "bronze"];
    static readonly int[] columns = [1, 0, 2];

    /// <summary>Adds a step. The place counts from 0.</summary>
    public static SceneObject AddStep(this SceneObject parent, int place, float left, float width, float gap, float top, float bottom)
    {
        var step = parent.AddBox("Step", left + columns[place] * (width + gap), top, width, bottom - top);
        step.AddFilledFrame("slot", colours[place], 1.2f);
        return step;
    }

    /// <summary>Lets the step rise out of the ground.</summary>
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
