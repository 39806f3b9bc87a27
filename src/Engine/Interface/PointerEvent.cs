namespace WindingKeep.Engine;

/// <summary>The state of the pointer, which all handlers are given. Places are in canvas units. The same object is used for all events.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>The distance since the last event.</summary>
    public Vector2 Delta { get; internal set; }
    public float Wheel { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>The topmost object below the pointer.</summary>
    public SceneObject? Hit { get; internal set; }
}

/// <summary>
/// Something that the pointer can hit. The event goes to the nearest object, from this one upwards, that has handlers for it;
/// all of its handlers are called.
/// </summary>
public interface IPointerTarget
{
    bool CatchesPointer { get; }

    /// <summary>True when the pointer is caught at this place. Some targets let it through in places.</summary>
    bool Catches(Vector2 place) => CatchesPointer;
}

public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }
public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
/// <summary>Called when the pointer was pressed and released on the same object, without a drag.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }
/// <summary>Called when the pointer is pressed where a drag may begin, so that a moving list can stop.</summary>
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent pointer); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }
/// <summary>Called when something is dragged onto this object and released.</summary>
public interface IDrop { void OnDrop(PointerEvent pointer); }
public interface IWheel { void OnWheel(PointerEvent pointer); }
/// <summary>Receives the keyboard's events while its object is selected.</summary>
public interface IKeyInput { void OnKey(in InputEvent key); }
/// <summary>Is told when its object is selected and when it no longer is.</summary>
public interface ISelected { void OnSelected(bool selected); }
