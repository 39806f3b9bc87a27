namespace Tarvik.UI;

/// <summary>Hands a drag that began on a list or pager to the one around it.</summary>
sealed class TarvikScrollConflictManager
{
    SceneObject? around;
    PointerEvent pointer = null!;

    public void Begin(SceneObject other, PointerEvent drag)
    {
        (around, pointer) = (other, drag);
        Tell<IBeginDrag>(other, static (d, p) => d.OnBeginDrag(p));
    }

    public void Move() => Tell<IDrag>(around, static (d, p) => d.OnDrag(p));

    /// <summary>Ends the drag. Also needed when the object below the finger goes away, or the outer list would stay between two places.</summary>
    public void End()
    {
        var other = around;
        around = null;
        Tell<IEndDrag>(other, static (d, p) => d.OnEndDrag(p));
    }

    void Tell<T>(SceneObject? other, Action<T, PointerEvent> tell) where T : class
    {
        if (other == null) return;
        for (var i = 0; i < other!.Components.Count; i++)
            if (other.Components[i] is T handler && other.Components[i].Enabled) tell(handler, pointer);
    }
}
