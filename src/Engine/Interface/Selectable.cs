namespace WindingKeep.Engine;

public enum PressState : byte { Normal, Hover, Pressed, Disabled }

/// <summary>Something that can be pressed. How it looks in each state is up to those who listen.</summary>
public abstract class Selectable : Component, IPointerTarget, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    bool interactable = true, hovered, pressed;

    public event Action<PressState>? StateChanged;

    public PressState State { get; private set; }

    bool IPointerTarget.CatchesPointer => true;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            Settle();
        }
    }

    void Settle()
    {
        var now = !interactable ? PressState.Disabled : pressed ? PressState.Pressed : hovered ? PressState.Hover : PressState.Normal;
        if (now == State) return;
        State = now;
        StateChanged?.Invoke(now);
    }

    protected override void OnDisable()
    {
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

/// <summary>Does something when pressed and let go.</summary>
public sealed class Button : Selectable, IPointerClick
{
    /// <summary>Add to it, or replace all that was there.</summary>
    public Action? Clicked { get; set; }

    /// <summary>A press costs or ends something at once, so even a slow second press on what was here before is not meant for it.</summary>
    public bool IsWary { get; set; }

    public void OnPointerClick(PointerEvent pointer) => Click();

    /// <summary>What a press does; nothing while the button is disabled.</summary>
    public void Click()
    {
        if (Interactable && IsRunning) Clicked?.Invoke();
    }
}

/// <summary>A switch.</summary>
public sealed class Toggle : Selectable, IPointerClick
{
    bool isOn;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            Changed?.Invoke(value);
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable) IsOn = !IsOn;
    }
}
