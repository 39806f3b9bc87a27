/*
 * Moves a picture to the hand place that has just received the same item. Begin creates it, and
 * OnLateUpdate looks for the place while the wait runs. TakeOff then starts the tween, whose end
 * destroys the object, and OnDestroy reveals the item in its place.
 */
namespace WindingKeep.Battle;

/// <summary>An item that flies into the hand, where its place looks empty until then. Without a place it disappears behind the hand.</summary>
sealed class FlyItem : Component
{
    const float Seconds = 0.5f, Lift = 160, SizeInHand = 104, Patience = 0.1f, NewSeconds = 0.3f, MakingSeconds = 0.2f;
    static readonly Vector2 anywhere = new(360, Canvas.Height - 1690);

    string picture = "";
    float left, waited;
    bool isMade;
    InvetoryUIElement? place;
    CompleteItemInfor? item;

    public static void Begin(SceneObject layer, string picture, Vector2 from, float size, float wait, bool isMade = false)
    {
        var flying = layer.AddPicture(picture, from.X, Canvas.FromTop(from.Y), size).Object.Add<FlyItem>();
        (flying.picture, flying.left, flying.isMade) = (picture, wait, isMade);
        // Starts at size zero; OnLateUpdate lets it grow just before the flight.
        if (isMade) flying.Object.LocalScale = default;
    }

    // Late, because by then the hand has shown what is new in it.
    protected override void OnLateUpdate()
    {
        if (place is null && waited <= Patience) FindPlace();
        waited += World.Time.RealDelta;
        // With a wait of 1 second the scale is 0 until 0.8, 0.5 at 0.9 and 1 at 1.0.
        if (isMade) Object.LocalScale = new Vector3(Math.Clamp((waited - left) / MakingSeconds + 1, 0, 1));
        // Even without a wait, a flight that has no place yet keeps looking until Patience has
        // passed.
        if (waited < left || place is null && waited <= Patience) return;
        // Stops further updates, which would begin a second flight and overwrite the scale of the
        // tween.
        Enabled = false;
        TakeOff();
    }

    void FindPlace()
    {
        if (GUIManager.Instance?.GetScreen<ScreenBattle>() is not { } screen) return;
        place = screen.Hand.Where(IsMine).MaxBy(static view => view.Since);
        if (place is null) return;
        item = place.Slot.Item;
        // Hides the item and also claims the place, so a second flight with the same picture takes
        // another one.
        place.IsAwaited = true;
    }

    bool IsMine(InvetoryUIElement view) =>
        World.Time.RealTime - view.Since < NewSeconds && !view.IsAwaited && view.Slot.Item is { } lies && ConfigManager.GetIconSprite(lies._infor.sprite) == picture;

    void TakeOff()
    {
        var (from, scale) = (Object.Position, SizeInHand / Object.Rect!.Width);
        var to = place is null ? new Vector3(anywhere, 0) : place.Object.Position;
        Tween.Share(Object, Seconds, t =>
        {
            // The term 4t(1 - t) is 0 at both ends and 1 at t = 0.5, so the arc adds 160 halfway.
            Object.Position = Vector3.Lerp(from, to, t) + new Vector3(0, Lift * 4 * t * (1 - t), 0);
            Object.LocalScale = new Vector3(1 + (scale - 1) * t);
        }).Ease(Ease.InQuad).InRealTime().OnDone(Arrive);
    }

    void Arrive()
    {
        QuarnTools.PlaySound("button_click_02");
        Object.Destroy();
    }

    protected override void OnDestroy()
    {
        // If the place has other content by now, its own Show has already ended the waiting.
        if (place != null && place.Slot.Item == item) place.Welcome();
    }
}
