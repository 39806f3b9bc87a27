namespace WindingKeep.Cards;

/// <summary>A card that can be pulled somewhere. Let go it is back in its place, and also when it is put away under the finger.</summary>
sealed class PulledCard : Component, IBeginDrag, IDrag, IDrop, IEndDrag
{
    Vector3? rest;

    /// <summary>Told where the pointer has let go, while the card is still there.</summary>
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

    /// <summary>It is always the card itself that lies under the pointer.</summary>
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
