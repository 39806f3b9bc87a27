using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>Says what an item of the hand is. It goes as soon as the player touches something else.</summary>
public sealed class PopupItemTooltip : Popup<PopupItemTooltip>
{
    const float Width = 760, MostAside = 150, Aside = 40, Above = 200, BelowText = 42, TailWidth = 200, TailHeight = 184, LeastTail = 110;

    SceneObject bubble = null!;
    Image tail = null!;
    ItemInfo itemInfo = null!;

    public static readonly Template Template = Define(popup =>
    {
        popup.addToBackStack = false;
        var bubble = popup.bubble = popup.Object.AddBox("Bubble", 0, 0, Width, 300);
        bubble.Add<ReadingOrder>();
        bubble.Layer = ObjectLayer.Hover;
        bubble.AddFilledFrame("bubble", Tint.Night, 1, "box").CatchesPointer = true;
        popup.tail = bubble.AddImage("ui/bubble", 0, 0, TailWidth, TailHeight, Tint.Night, "tail");
        popup.itemInfo = bubble.AddItemInfo(0, 0, Width, night: true);
        popup.Object.Add<PopupMotion>(m => m.Panel = bubble);
    });

    /// <summary>Above a place of the canvas.</summary>
    public static PopupItemTooltip Create(CompleteItemInfor item, Vector2 place)
    {
        var popup = Open();
        popup.Init(item, place);
        return popup;
    }

    public static void DestroyPopup() => CloseInstance();

    void Init(CompleteItemInfor item, Vector2 place)
    {
        itemInfo.ShowInfor(item.ToItemType());
        var height = itemInfo.Height + BelowText;
        var middle = Canvas.Width / 2 + Math.Clamp(place.X - Canvas.Width / 2 + Aside, -MostAside, MostAside);
        var bottom = place.Y + Above - UsualHalf;
        bubble.Rect!.Place(middle - Width / 2, Canvas.FromTop(bottom) - height, Width, height);
        var tip = Math.Clamp(place.X - (middle - Width / 2), LeastTail, Width - LeastTail);
        tail.Rect.Place(tip - TailWidth / 2, height - TailHeight, TailWidth, TailHeight);
    }

    // The tooltip's lower edge stays where it is, however much there is to say.
    const float UsualHalf = 125;

    protected override void OnUpdate()
    {
        if (World.Input.Held && !_guiManager.IsTouchHoverPopup(World.Input.Position)) DestroyPopup();
    }
}
