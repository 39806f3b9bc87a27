namespace Tarvik.UI;

/// <summary>Shows which part of a list is visible, and scrolls the list by its knob.</summary>
public sealed class Scrollbar : Selectable, IDrag
{
    float size = 1, value;

    public event Action<float>? Changed;

    public bool IsVertical { get; set; } = true;
    public Rect Knob { get; set; } = null!;
    /// <summary>The visible share of the list, from 0 to 1.</summary>
    public float Size => size;
    /// <summary>0 at the left or lower end, 1 at the right or upper end.</summary>
    public float Value => value;

    /// <summary>Shows the list's position without raising <see cref="Changed"/>.</summary>
    public void Show(float share, float place)
    {
        (share, place) = (Math.Clamp(share, 0, 1), Math.Clamp(place, 0, 1));
        if (share == size && place == value) return;
        (size, value) = (share, place);
        Lay();
    }

    protected override void OnEnable() => Lay();

    void Lay()
    {
        var from = value * (1 - size);
        (Knob.AnchorMin, Knob.AnchorMax) = IsVertical ? (new Vector2(0, from), new Vector2(1, from + size)) : (new Vector2(from, 0), new Vector2(from + size, 1));
        Knob.SizeDelta = Vector2.Zero;
        Knob.AnchoredPosition = Vector2.Zero;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer.Position);
    }

    public void OnDrag(PointerEvent pointer) => Follow(pointer.Position);

    /// <summary>Moves the knob's middle to the pointer.</summary>
    void Follow(Vector2 place)
    {
        if (!Interactable || size >= 1) return;
        var share = (Object.Rect!.ToLocal(place) - Object.Rect.LocalMin) / Object.Rect.Size;
        Show(size, ((IsVertical ? share.Y : share.X) - size / 2) / (1 - size));
        Changed?.Invoke(value);
    }
}
