using System.Numerics;

namespace WindingKeep.Menu;

/// <summary>A card that can be pulled somewhere. Let go it is back in its place.</summary>
sealed class PulledCard : Component, IBeginDrag, IDrag, IEndDrag
{
    Vector3 rest;

    /// <summary>Told where the pointer has let go, while the card is still there.</summary>
    public Action<Vector2> Dropped { private get; set; } = null!;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        rest = Object.LocalPosition;
        Object.SetAsLastSibling();
    }

    void IDrag.OnDrag(PointerEvent pointer) => Object.LocalPosition += new Vector3(pointer.Delta, 0);

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        Dropped(pointer.Position);
        Object.LocalPosition = rest;
    }
}
