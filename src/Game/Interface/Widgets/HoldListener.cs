namespace WindingKeep.Interface;

/// <summary>Hears when the pointer stays on its object instead of clicking or dragging it.</summary>
public sealed class HoldListener : Component, IPointerDown, IPointerUp
{
    const float Seconds = 0.4f;

    Delay.Handle waiting;

    public Action? Held { get; set; }

    /// <summary>The latest press was one, so that its end is no click.</summary>
    public bool WasHeld { get; private set; }

    public void OnPointerDown(PointerEvent pointer)
    {
        waiting.Cancel();
        WasHeld = false;
        waiting = Delay.Real(this, Seconds, () =>
        {
            WasHeld = !pointer.IsDragging;
            if (WasHeld) Held?.Invoke();
        });
    }

    public void OnPointerUp(PointerEvent pointer) => waiting.Cancel();

    protected override void OnDisable() => waiting.Cancel();
}
