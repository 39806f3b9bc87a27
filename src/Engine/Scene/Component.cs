namespace WindingKeep.Engine;

/// <summary>
/// A part of an object, which gives it abilities. Hooks run in the order wake, enable, start (before the first step or
/// update, after the creator has initialised the component), step and update, disable, destroy. An exception in a hook is
/// logged and ends only that hook.
/// </summary>
public abstract class Component : Thing
{
    enum Phase { Asleep, Awake, Ended }

    bool enabled = true;
    bool running;
    bool startAsked;
    Phase phase;
    internal bool Started;
    internal readonly int[] HookPlaces = [-1, -1, -1, -1];
    internal List<Routine>? Routines;

    public SceneObject Object { get; internal set; } = null!;
    public World World => Object.World;
    public string Name => Object.Name;

    /// <summary>The component's own switch, apart from that of its object.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Object?.NoteChange();
            if (!Gone && phase == Phase.Awake) Run(value && Object!.ActiveInHierarchy);
        }
    }

    /// <summary>True when the component exists, is enabled, and so is everything above it.</summary>
    public bool IsRunning => running && !Gone;

    public Vector3 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    protected virtual void OnWake() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    /// <summary>Called for every step of 1/120 s of game time, never while the game is paused.</summary>
    protected virtual void OnStep() { }
    protected virtual void OnLateStep() { }
    /// <summary>Called once a frame, also while the game is paused.</summary>
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    /// <summary>Sets a field, and calls <see cref="OnChanged"/> if the value is a new one.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        OnChanged();
    }

    /// <summary>Called after <see cref="Set"/> has changed a value.</summary>
    protected virtual void OnChanged() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>
    /// Runs the routine to its first wait at once. It ends with the object, or when the object is switched off. Returns null
    /// when the object is off or destroyed.
    /// </summary>
    public Routine? StartRoutine(IEnumerator<Wait> steps)
    {
        if (Gone || !Object.ActiveInHierarchy) return null;
        return World.Routines.Start(this, steps);
    }

    public void StopAllRoutines()
    {
        if (Routines is null) return;
        for (var i = Routines.Count - 1; i >= 0; i--) Routines[i].Stop();
    }

    internal void ObjectSwitched(bool active)
    {
        if (Gone || phase == Phase.Ended) return;
        if (active && phase == Phase.Asleep)
        {
            phase = Phase.Awake;
            World.Guard(this, static c => c.OnWake(), "wake");
        }
        // A component that switched its object off in OnWake has already been disabled by that.
        if (Gone || active != Object.ActiveInHierarchy) return;
        Run(active && enabled);
        if (!active) StopAllRoutines();
    }

    void Run(bool run)
    {
        if (running == run) return;
        running = run;
        if (run)
        {
            World.Guard(this, static c => c.OnEnable(), "enable");
            if (!running || Gone) return;
            if (Started) World.Hooks.Add(this);
            else if (!startAsked)
            {
                startAsked = true;
                World.Starts.Add(this);
            }
        }
        else
        {
            World.Hooks.Remove(this);
            World.Guard(this, static c => c.OnDisable(), "disable");
        }
    }

    internal void RunStart()
    {
        startAsked = false;
        if (Gone || !running || Started) return;
        Started = true;
        World.Guard(this, static c => c.OnStart(), "start");
        if (running && !Gone) World.Hooks.Add(this);
    }

    internal virtual void MarkGone()
    {
        Gone = true;
        World.Hooks.Remove(this);
        World.Singles.Clear(this);
        StopAllRoutines();
    }

    internal void RunLastHooks()
    {
        StopAllRoutines();
        if (running)
        {
            running = false;
            World.Guard(this, static c => c.OnDisable(), "disable");
        }
        if (phase == Phase.Awake) World.Guard(this, static c => c.OnDestroy(), "destroy");
        phase = Phase.Ended;
    }

    internal void CallStep() => OnStep();
    internal void CallLateStep() => OnLateStep();
    internal void CallUpdate() => OnUpdate();
    internal void CallLateUpdate() => OnLateUpdate();

    public override string ToString() => $"{GetType().Name} of {(Object is null ? "nothing" : Object.Name)}";
}
