namespace WindingKeep.Battle;

/// <summary>Something of the hand that can be touched and pulled out.</summary>
public abstract class HandPlace : Component, IBeginDrag, IDrag, IPointerClick
{
    public HandSlot Slot { get; protected set; } = null!;

    public abstract void Show(HandSlot slot);

    /// <summary>How the place looks while its thing is being carried.</summary>
    public abstract void ShowTaken();

    BattleDrag Drag => Object.GetInParent<BattleDrag>()!;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => Drag.PickUp(this);

    void IDrag.OnDrag(PointerEvent pointer) { }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (Slot.isStore) Object.GetInParent<ScreenBattle>()!.ShowInfor(Slot, pointer.Position);
    }
}
