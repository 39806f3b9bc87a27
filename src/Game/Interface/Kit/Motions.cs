namespace WindingKeep.Interface.Kit;

/// <summary>How things appear and how they ask for attention. All motions run in real time.</summary>
public static class Motions
{
    const float RowRise = 24, RowSeconds = 0.18f, RowStep = 0.03f, PrizeScale = 1.3f, PrizeSeconds = 0.4f;
    const int MovingRows = 8;
    const float Shakes = 3, ShakeSeconds = 0.5f, BetweenShakes = 2;

    /// <summary>Lets the first rows of a list rise into their places, one after another.</summary>
    public static void ComeIn(this IReadOnlyList<SceneObject> rows)
    {
        for (var i = 0; i < Math.Min(rows.Count, MovingRows); i++)
        {
            var row = rows[i];
            var place = row.LocalPosition;
            row.LocalPosition = place - new Vector3(0, RowRise, 0);
            Tween.LocalMoveTo(row, place, RowSeconds).Ease(Ease.OutQuad).After(i * RowStep).InRealTime();
        }
    }

    /// <summary>Lets a prize fall into its place: it begins larger and shrinks to its size.</summary>
    public static void DropIn(this SceneObject prize)
    {
        prize.LocalScale = new Vector3(PrizeScale);
        Tween.ScaleTo(prize, 1, PrizeSeconds).Ease(Ease.OutQuad).InRealTime();
    }

    /// <summary>Shakes something that waits to be opened, every two seconds. Must be called in every frame.</summary>
    public static void ShakeNowAndThen(this SceneObject thing, float degrees)
    {
        var time = thing.World.Time.RealTime % BetweenShakes / ShakeSeconds;
        thing.LocalRotation = new Vector3(0, 0, time < 1 ? (float)(Math.Sin(time * Shakes * 2 * Math.PI) * (1 - time)) * degrees : 0);
    }

    public static Tween FadeTo(this OpacityGroup group, float opacity, float seconds) =>
        Tween.To(group, group.Opacity, opacity, seconds, o => group.Opacity = o).Ease(Ease.Linear).InRealTime();

    public static Tween FadeTo(this Graphic graphic, float opacity, float seconds) =>
        Tween.To(graphic, graphic.Opacity, opacity, seconds, o => graphic.Opacity = o).Ease(Ease.Linear).InRealTime();

    /// <summary>Fades in the light of a whole screen while it shrinks to its size. If it grew, its ends would be visible at the sides.</summary>
    public static void ShineUp(this PictureWindow light, float seconds)
    {
        light.Opacity = 0;
        light.FadeTo(1, seconds);
        light.Object.LocalScale = new Vector3(1.3f);
        Tween.ScaleTo(light.Object, 1, seconds).Ease(Ease.OutCubic).InRealTime();
    }

    /// <summary>Moves a rectangle within its parent. The place is counted from its anchors.</summary>
    public static Tween SlideTo(this Rect rect, Vector2 place, float seconds)
    {
        var from = rect.AnchoredPosition;
        return Tween.Share(rect, seconds, t => rect.AnchoredPosition = Vector2.Lerp(from, place, t)).InRealTime();
    }
}
