/*
 * Sends a copy of a picture to a fixed point on the canvas, where it plays a sound and is
 * destroyed. The copy belongs to the PopupManager's object and its path is measured at the call,
 * so the source may disappear during the wait.
 */
using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>What the player has taken flies down into the hand, even when the popup that offered it is already gone.</summary>
static class ItemFlight
{
    const float Seconds = 0.5f, Lift = 160, LastScale = 0.5f;
    static readonly Vector2 hand = new(360, Canvas.Height - 1690);

    public static void FlyToHand(this Image picture, float wait = 0)
    {
        var (min, size) = picture.Rect.OnCanvas;
        var flying = PopupManager.instance!.Object.AddImage(picture.PictureName, min.X, Canvas.FromTop(min.Y + size.Y), size.X, size.Y);
        var thing = flying.Object;
        Vector3 from = thing.LocalPosition, to = from + new Vector3(hand - (min + size / 2), 0);
        Tween.Share(thing, Seconds, t =>
        {
            // The factor 4t(1 - t) is 0 at both ends and 1 at t = 0.5, where the arc is 160 above
            // the straight line.
            thing.LocalPosition = Vector3.Lerp(from, to, t) + new Vector3(0, Lift * 4 * t * (1 - t), 0);
            thing.LocalScale = new Vector3(1 + (LastScale - 1) * t);
        }).Ease(Ease.InQuad).After(wait).InRealTime().OnDone(() =>
        {
            QuarnTools.PlaySound("button_click_02");
            thing.Destroy();
        });
    }
}
