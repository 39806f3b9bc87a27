namespace WindingKeep.Battle;

/// <summary>A part of the hand from which the player can drag something, or tap it for an explanation.</summary>
public abstract class HandPlace : Component, IBeginDrag, IDrag, IPointerClick
{
    public HandSlot Slot { get; protected set; } = null!;

    public abstract void Show(HandSlot slot);

    /// <summary>Shows the place while the player drags its content.</summary>
    public abstract void ShowTaken();

    BattleDrag Drag => Object.GetInParent<BattleDrag>()!;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => Drag.PickUp(this);

    void IDrag.OnDrag(PointerEvent pointer) { }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (Slot.isStore) Object.GetInParent<ScreenBattle>()!.ShowInfor(Slot, pointer.Position);
    }
}
