namespace Tarvik.UI;

/// <summary>A drag that began on a list or pager and belongs to the one around it.</summary>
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

    /// <summary>By the finger, or because what lies below it goes: the other one must not hang between two places.</summary>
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
