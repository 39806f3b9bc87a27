namespace WindingKeep.Engine;

/// <summary>Tells the interface what the pointer and the keyboard do. The order on a release is: up, drop, end of the drag, click.</summary>
public sealed class PointerRouter(World world) : IInputReceiver
{
    /// <summary>How far a press may move and still be a tap, in canvas units.</summary>
    public const float TapReach = 16;
    const double EchoSeconds = 0.4, WarySeconds = 1.2;
    const float EchoReach = 3 * TapReach;

    static readonly WorldLocal<PointerRouter> routers = new(() => new PointerRouter(World.Current));

    readonly PointerEvent pointer = new();
    SceneObject? hovered, pressedHandler, clickHandler, dragHandler, selected, lastClicked;
    Vector2 lastClickPlace;
    double lastClickTime = double.NegativeInfinity;

    public static PointerRouter Instance => routers.Value;

    /// <summary>The object that receives the keyboard's events, or null.</summary>
    public SceneObject? Selected
    {
        get => selected == null ? null : selected;
        set
        {
            if (selected == value) return;
            var before = selected;
            selected = value;
            Tell<ISelected>(before, static (s, _) => s.OnSelected(false));
            Tell<ISelected>(selected, static (s, _) => s.OnSelected(true));
        }
    }

    /// <summary>Receives the keyboard's events while no object is selected.</summary>
    public IKeyInput? Otherwise { get; set; }

    public void Receive(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.Move: Move(happened.Position); break;
            case InputKind.Down: Press(happened.Position); break;
            case InputKind.Up: Release(happened.Position); break;
            case InputKind.Lost: Abandon(); break;
            case InputKind.Wheel: Turn(happened.Position, happened.Amount); break;
            default: Type(happened); break;
        }
    }

    void Place(Vector2 at)
    {
        pointer.Delta = at - pointer.Position;
        pointer.Position = at;
        pointer.Hit = HitTest.Top(world, at);
    }

    void Move(Vector2 at)
    {
        Place(at);
        Hover(HandlerOf<IPointerEnter>(pointer.Hit));
        if (dragHandler == null) return;
        if (!pointer.IsDragging && Vector2.Distance(at, pointer.PressPosition) > TapReach) BeginDrag();
        if (pointer.IsDragging) Tell<IDrag>(dragHandler, static (d, p) => d.OnDrag(p));
    }

    void Hover(SceneObject? now)
    {
        if (ReferenceEquals(hovered, now)) return;
        Tell<IPointerExit>(hovered, static (h, p) => h.OnPointerExit(p));
        hovered = now;
        Tell<IPointerEnter>(hovered, static (h, p) => h.OnPointerEnter(p));
    }

    void Press(Vector2 at)
    {
        Place(at);
        Hover(HandlerOf<IPointerEnter>(pointer.Hit));
        (pointer.PressPosition, pointer.IsDragging) = (at, false);
        if (Selected is not null && HandlerOf<ISelected>(pointer.Hit) != selected) Selected = null;
        pressedHandler = HandlerOf<IPointerDown>(pointer.Hit);
        clickHandler = HandlerOf<IPointerClick>(pointer.Hit);
        dragHandler = HandlerOf<IDrag>(pointer.Hit);
        Tell<IPointerDown>(pressedHandler, static (h, p) => h.OnPointerDown(p));
        Tell<IPotentialDrag>(dragHandler, static (h, p) => h.OnPotentialDrag(p));
    }

    void BeginDrag()
    {
        pointer.IsDragging = true;
        // A list is dragged now, so the button below the finger is released without a click.
        if (pressedHandler != dragHandler) EndPress();
        Tell<IBeginDrag>(dragHandler, static (h, p) => h.OnBeginDrag(p));
    }

    /// <summary>Releases what was pressed. That alone isn't a click.</summary>
    void EndPress()
    {
        Tell<IPointerUp>(pressedHandler, static (h, p) => h.OnPointerUp(p));
        pressedHandler = null;
    }

    void Release(Vector2 at)
    {
        Place(at);
        EndPress();
        var (clicked, dragging) = (clickHandler, pointer.IsDragging);
        if (dragging) Tell<IDrop>(HandlerOf<IDrop>(pointer.Hit), static (h, p) => h.OnDrop(p));
        EndDrag();
        if (!dragging && clicked != null && HandlerOf<IPointerClick>(pointer.Hit) == clicked) Click(clicked);
    }

    /// <summary>Taps the middle of an object. Nothing happens when something else lies above it there.</summary>
    public void Tap(SceneObject thing)
    {
        Place(thing.Rect!.MiddleOnCanvas);
        if (HandlerOf<IPointerClick>(pointer.Hit) == thing) Click(thing);
    }

    /// <summary>Clicks an object, unless this is the second half of a double click whose first half brought the object under the finger.</summary>
    void Click(SceneObject clicked)
    {
        var button = clicked.Get<Button>();
        var seconds = button is { IsWary: true } ? WarySeconds : EchoSeconds;
        var isEcho = world.Time.RealTime - lastClickTime < seconds && Vector2.Distance(pointer.Position, lastClickPlace) < EchoReach;
        if (isEcho && (!ReferenceEquals(clicked, lastClicked) || button is { TakesTurns: true })) return;
        (lastClicked, lastClickPlace, lastClickTime) = (clicked, pointer.Position, world.Time.RealTime);
        Tell<IPointerClick>(clicked, static (h, p) => h.OnPointerClick(p));
    }

    /// <summary>Ends a press because the pointer is lost. Nothing is clicked or dropped.</summary>
    void Abandon()
    {
        EndPress();
        EndDrag();
    }

    void EndDrag()
    {
        var (dragged, dragging) = (dragHandler, pointer.IsDragging);
        dragHandler = clickHandler = null;
        pointer.IsDragging = false;
        if (dragging) Tell<IEndDrag>(dragged, static (h, p) => h.OnEndDrag(p));
    }

    void Turn(Vector2 at, float amount)
    {
        Place(at);
        pointer.Wheel = amount;
        Tell<IWheel>(HandlerOf<IWheel>(pointer.Hit), static (h, p) => h.OnWheel(p));
    }

    void Type(in InputEvent happened)
    {
        if (Selected is null)
        {
            Otherwise?.OnKey(happened);
            return;
        }
        foreach (var component in selected!.Components)
            if (component is IKeyInput typed && component.IsRunning)
            {
                typed.OnKey(happened);
                return;
            }
    }

    /// <summary>Returns the nearest object, from the one that was hit upwards, that handles this kind of event.</summary>
    static SceneObject? HandlerOf<T>(SceneObject? hit) where T : class
    {
        for (var at = hit; at != null; at = at!.Parent)
            for (var i = 0; i < at!.Components.Count; i++)
                if (at.Components[i] is T && at.Components[i].Enabled) return at;
        return null;
    }

    void Tell<T>(SceneObject? target, Action<T, PointerEvent> tell) where T : class
    {
        if (target == null || !target!.ActiveInHierarchy) return;
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not T handler || !target.Components[i].Enabled) continue;
            try
            {
                tell(handler, pointer);
            }
            catch (Exception failure)
            {
                world.Log.Error(failure, $"{typeof(T).Name} of {target}");
            }
        }
    }
}
