namespace WindingKeep.Cards;

/// <summary>A card that can be dragged. It returns to its place when it is dropped, or hidden while being dragged.</summary>
sealed class PulledCard : Component, IBeginDrag, IDrag, IDrop, IEndDrag
{
    Vector3? rest;

    /// <summary>Called with the pointer's position when the card is dropped, before the card returns.</summary>
    public Action<Vector2> Dropped { private get; set; } = null!;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        rest = Object.LocalPosition;
        Object.SetAsLastSibling();
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (rest is not null) Object.LocalPosition += new Vector3(pointer.Delta, 0);
    }

    /// <summary>Called on the card itself, because the dragged card always lies under the pointer.</summary>
    void IDrop.OnDrop(PointerEvent pointer)
    {
        if (rest is not null) Dropped(pointer.Position);
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => GoBack();

    protected override void OnDisable() => GoBack();

    void GoBack()
    {
        if (rest is { } place) Object.LocalPosition = place;
        rest = null;
    }
}
