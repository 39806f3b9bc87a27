/*
 * Turns pointer events and Interactable into a single PressState. The handlers only set the
 * hovered and pressed flags; Settle derives the state from them and raises StateChanged when it
 * differs from the last one.
 */
namespace WindingKeep.Engine;

public enum PressState : byte { Normal, Hover, Pressed, Disabled }

/// <summary>Something that can be pressed. Listeners to <see cref="StateChanged"/> decide how it looks in each state.</summary>
public abstract class Selectable : Component, IPointerTarget, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    bool hovered, pressed;

    public event Action<PressState>? StateChanged;

    public PressState State { get; private set; }

    bool IPointerTarget.CatchesPointer => true;

    public bool Interactable { get; set => Set(ref field, value); } = true;

    protected override void OnChanged() => Settle();

    void Settle()
    {
        // The order is the priority: a pressed button that loses Interactable shows Disabled, and
        // returns to Pressed if it regains it before the release.
        var now = !Interactable ? PressState.Disabled : pressed ? PressState.Pressed : hovered ? PressState.Hover : PressState.Normal;
        if (now == State) return;
        State = now;
        StateChanged?.Invoke(now);
    }

    protected override void OnDisable()
    {
        // PointerRouter skips disabled components, so an exit or release might never arrive to
        // clear these flags.
        hovered = pressed = false;
        Settle();
    }

    void IPointerEnter.OnPointerEnter(PointerEvent pointer)
    {
        hovered = true;
        Settle();
    }

    void IPointerExit.OnPointerExit(PointerEvent pointer)
    {
        hovered = false;
        Settle();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        pressed = true;
        Settle();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        pressed = false;
        Settle();
    }
}
