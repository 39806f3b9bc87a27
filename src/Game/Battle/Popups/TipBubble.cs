namespace WindingKeep.Battle;

/// <summary>The dark bubble of a tooltip, with a tail that points at its subject. It closes when the player touches anything else.</summary>
sealed class TipBubble : Component
{
    const float Aside = 40, Above = 200, UsualHalf = 125, TailWidth = 200, TailHeight = 184, LeastTail = 110, LeastTop = 12;

    PopupBase popup = null!;
    Image tail = null!;

    public static TipBubble Create(PopupBase popup)
    {
        var box = popup.Object.AddBox("Bubble", 0, 0, 760, 300);
        box.Add<ReadingOrder>();
        box.AddFilledFrame("bubble", Tint.Night, 1, "box").Shield();
        var bubble = box.Add<TipBubble>();
        bubble.popup = popup;
        bubble.tail = box.AddImage("ui/bubble", 0, 0, TailWidth, TailHeight, Tint.Night, "tail");
        popup.Object.Add<PopupMotion>(m => m.Panel = box);
        return bubble;
    }

    /// <summary>
    /// Places the bubble above a point of the canvas, near the middle of the screen. Its lower edge stays where it is, however
    /// high the bubble is. When there is no room above, it goes below the point, without a tail.
    /// </summary>
    public void Point(Vector2 place, float width, float height, float mostAside)
    {
        var left = Canvas.Width / 2 + Math.Clamp(place.X - Canvas.Width / 2 + Aside, -mostAside, mostAside) - width / 2;
        var top = Canvas.FromTop(place.Y + Above - UsualHalf) - height;
        tail.Object.SetActive(top >= LeastTop);
        if (top < LeastTop) top = Canvas.FromTop(place.Y - Above + UsualHalf);
        Object.Rect!.Place(left, top, width, height);
        var tip = Math.Clamp(place.X - left, LeastTail, width - LeastTail);
        tail.Rect.Place(tip - TailWidth / 2, height - TailHeight, TailWidth, TailHeight);
    }

    protected override void OnUpdate()
    {
        if ((World.Input.Pressed || World.Input.Held) && !popup._guiManager.IsTouchHoverPopup(World.Input.Position)) popup.OnCloseBtnClick(false);
    }
}
