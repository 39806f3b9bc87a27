/*
 * Flips a stored switch on a click while Interactable holds, and raises Changed only when the
 * state differs, whether a click or code set it.
 */
namespace WindingKeep.Engine;

/// <summary>A switch that a click turns on and off.</summary>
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
