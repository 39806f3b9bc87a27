using WindingKeep.Engine;

namespace WindingKeep.Interface;

/// <summary>Hears when the pointer stays on its object instead of clicking or dragging it.</summary>
public sealed class HoldListener : Component, IPointerDown, IPointerUp
{
    const float Seconds = 0.4f;

    Delay.Handle waiting;

    public Action? Held { get; set; }

    public void OnPointerDown(PointerEvent pointer)
    {
        waiting.Cancel();
        waiting = Delay.Real(this, Seconds, () =>
        {
            if (!pointer.IsDragging) Held?.Invoke();
        });
    }

    public void OnPointerUp(PointerEvent pointer) => waiting.Cancel();

    protected override void OnDisable() => waiting.Cancel();
}
