namespace WindingKeep.Interface;

/// <summary>Calls <see cref="Held"/> when the pointer stays pressed on its object without dragging it.</summary>
public sealed class HoldListener : Component, IPointerDown, IPointerUp
{
    const float Seconds = 0.4f;

    Delay.Handle waiting;

    public Action? Held { get; set; }

    /// <summary>True when the latest press was held. The release then doesn't count as a click.</summary>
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
