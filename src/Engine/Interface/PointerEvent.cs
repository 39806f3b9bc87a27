namespace WindingKeep.Engine;

/// <summary>What the pointer does, from the press to the release. Places are canvas units.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>The way since the event before.</summary>
    public Vector2 Delta { get; internal set; }
    public float Wheel { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>The topmost object below the pointer.</summary>
    public SceneObject? Hit { get; internal set; }
}

/// <summary>
/// Stands in the way of the pointer. What happens there is told to all handlers of the nearest object above that has any
/// for it.
/// </summary>
public interface IPointerTarget
{
    bool CatchesPointer { get; }

    /// <summary>Some let the pointer through in places.</summary>
    bool Catches(Vector2 place) => CatchesPointer;
}

public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }
public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
/// <summary>Pressed and released on the same object, without a drag.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }
/// <summary>Pressed where a drag may begin: moving lists stop.</summary>
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent pointer); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }
/// <summary>Something was let go over this object.</summary>
public interface IDrop { void OnDrop(PointerEvent pointer); }
public interface IWheel { void OnWheel(PointerEvent pointer); }
/// <summary>Hears the keyboard while it is selected.</summary>
public interface IKeyInput { void OnKey(in InputEvent key); }
/// <summary>Is told when it becomes, or no longer is, the selected element.</summary>
public interface ISelected { void OnSelected(bool selected); }
