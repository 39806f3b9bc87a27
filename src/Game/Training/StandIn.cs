namespace WindingKeep.Training;

/// <summary>
/// Lies over a button of another screen and passes all presses on to it. The button moves and clicks as usual, but nothing behind
/// it can be dragged.
/// </summary>
sealed class StandIn : Component, IPointerTarget, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    public Button? Real { get; set; }

    /// <summary>Called after the button has done its work.</summary>
    public Action? Pressed { get; set; }

    bool IPointerTarget.CatchesPointer => Real != null;

    void Tell<T>(Action<T> tell) where T : class
    {
        if (Real == null) return;
        foreach (var handler in Real!.Object.Components.OfType<T>().ToArray()) tell(handler);
    }

    void IPointerEnter.OnPointerEnter(PointerEvent pointer) => Tell<IPointerEnter>(handler => handler.OnPointerEnter(pointer));
    void IPointerExit.OnPointerExit(PointerEvent pointer) => Tell<IPointerExit>(handler => handler.OnPointerExit(pointer));
    void IPointerDown.OnPointerDown(PointerEvent pointer) => Tell<IPointerDown>(handler => handler.OnPointerDown(pointer));
    void IPointerUp.OnPointerUp(PointerEvent pointer) => Tell<IPointerUp>(handler => handler.OnPointerUp(pointer));

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        Tell<IPointerClick>(handler => handler.OnPointerClick(pointer));
        Pressed?.Invoke();
    }
}
