namespace WindingKeep.Engine;

/// <summary>
/// One running game: its objects, clocks, random sources, settings, and whatever its classes would keep in static fields.
/// Several worlds can exist side by side and don't affect each other. The frame is in <c>World.Frame.cs</c>.
/// </summary>
public sealed partial class World : IDisposable
{
    [ThreadStatic] static World? current;

    readonly ConcurrentQueue<Action> posted = new();
    readonly Dictionary<int, Action> scenes = [];
    bool isInBackground;
    Scope? stay;

    public World(ulong seed = 1, Resources? resources = null, Settings? settings = null)
    {
        Resources = resources ?? new Resources();
        Settings = settings ?? new Settings();
        Random = new RandomSource(seed);
        LooksRandom = new RandomSource(seed ^ 0x9E3779B97F4A7C15);
        Hooks = new HookLists(this);
        Routines = new RoutineRunner(this);
        Delays = new DelayRunner(this);
        Tweens = new TweenRunner(this);
        Picking = new Picking(this);
        Input = new Input(this);
    }

    /// <summary>The world that runs on this thread at present. The game's static members read their values from it.</summary>
    public static World Current => current ?? throw new InvalidOperationException("No world is being stepped on this thread: wrap the code in using (world.Enter())");
    public static World? CurrentOrNull => current;

    public Clock Time { get; } = new();
    public RandomSource Random { get; }
    /// <summary>
    /// Random numbers for looks and sounds. These have their own source, so that they don't change the numbers
    /// that the rules draw.
    /// </summary>
    public RandomSource LooksRandom { get; }
    public Resources Resources { get; }
    public Settings Settings { get; }
    public ISoundPlayer Sounds { get; set; } = new SilentPlayer();
    public Input Input { get; }
    public Picking Picking { get; }
    public BoardCamera Camera { get; } = new();
    public Screen Screen { get; } = new();
    public Log Log { get; } = new();
    public SingleIndex Singles { get; } = new();

    /// <summary>Returns the time of the wall clock. Tests set their own.</summary>
    public Func<DateTime> WallClock { get; set; } = () => TimeProvider.System.GetUtcNow().UtcDateTime;
    public DateTime UtcNow => WallClock();

    /// <summary>True while the window is minimised, so that nobody sees or hears the game. It stays false when only the focus is lost.</summary>
    public bool IsInBackground
    {
        get => isInBackground;
        set
        {
            if (isInBackground == value) return;
            isInBackground = value;
            Enqueue(() => BackgroundChanged?.Invoke(value));
        }
    }

    public event Action<bool>? BackgroundChanged;

    /// <summary>True while something is shown that the player should see: time then stands still in the background.</summary>
    public bool WaitsForEyes { get; set; }

    /// <summary>Raised when the world is disposed, while everything still exists.</summary>
    public event Action? Ending;

    /// <summary>True when the game has asked to end. The program closes the window after this frame.</summary>
    public bool HasQuit { get; private set; }

    public void Quit() => HasQuit = true;

    /// <summary>Increases with every change of the interface's objects, their order and their switches.</summary>
    public int InterfaceVersion { get; internal set; }

    /// <summary>Increases whenever much of what was shown will stay hidden for long. The renderer then drops the images that nothing uses.</summary>
    public int HiddenForLong { get; private set; }

    /// <summary>Drops the images of a hidden screen, to make room for those of the next.</summary>
    public void LetGoOfImages(SceneObject hidden)
    {
        foreach (var graphic in hidden.GetAllInChildren<Graphic>(includeInactive: true)) graphic.LetGo();
        LetGoOfHidden();
    }

    /// <summary>Drops cached images that are no longer shown right away, instead of waiting until the cache is full.</summary>
    public void LetGoOfHidden() => HiddenForLong++;

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];
    internal List<SceneObject> Dying { get; } = [];
    internal List<Component> Starts { get; } = [];
    internal HookLists Hooks { get; }
    internal RoutineRunner Routines { get; }
    internal DelayRunner Delays { get; }
    internal TweenRunner Tweens { get; }
    internal WorldSlots Slots { get; } = new();
    internal Scratch Scratch { get; } = new();
    internal BoardVisuals BoardVisuals { get; } = new();

    /// <summary>Makes this the current world of the thread until the scope ends.</summary>
    public Scope Enter() => new(this);

    /// <summary>Makes this the current world of the thread until the world is disposed, and returns it.</summary>
    public World Entered()
    {
        stay = Enter();
        return this;
    }

    public readonly struct Scope : IDisposable
    {
        readonly World? before;

        internal Scope(World world)
        {
            before = current;
            current = world;
        }

        public void Dispose() => current = before;
    }

    /// <summary>Queues an action for the beginning of the next frame. Can be called on any thread.</summary>
    public void Enqueue(Action action) => posted.Enqueue(action);

    /// <summary>Queues an action and returns a task that ends with it. An exception is handed to the task's owner and not logged.</summary>
    public Task EnqueueAsync(Action action)
    {
        var task = new Task(action, TaskCreationOptions.RunContinuationsAsynchronously);
        Enqueue(task.RunSynchronously);
        return task;
    }

    public SceneObject Create(string name, SceneObject? parent = null, bool active = true)
    {
        var made = new SceneObject(this, name);
        RootList.Add(made);
        if (parent != null) made.SetParent(parent);
        made.SetActive(active);
        return made;
    }

    public T Create<T>(SceneObject? parent = null) where T : Component, new() => Create(typeof(T).Name, parent).Add<T>();

    /// <summary>Returns the first component of a kind on an active object, in the order of the tree.</summary>
    public T? Find<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in RootList)
            if (root.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>The number of the scene that was loaded last.</summary>
    public int ActiveScene { get; private set; }

    /// <summary>Sets the action that builds a scene whenever it is loaded.</summary>
    public void DefineScene(int number, Action build) => scenes[number] = build;

    /// <summary>Destroys everything that is not persistent and builds the scene, at the beginning of the next frame.</summary>
    public SceneLoad LoadScene(int number)
    {
        var load = new SceneLoad();
        Enqueue(() =>
        {
            foreach (var root in RootList.ToArray())
                if (!root.Persistent) root.Destroy();
            ActiveScene = number;
            if (scenes.TryGetValue(number, out var build)) build();
            else Log.Error($"There is no scene {number}");
            load.Done = true;
        });
        return load;
    }

    public sealed class SceneLoad
    {
        public bool Done { get; internal set; }
    }

    internal void Guard<T>(T target, Action<T> action, string what)
    {
        try
        {
            action(target);
        }
        catch (Exception failure)
        {
            Log.Error(failure, $"{what} of {target}");
        }
    }

    /// <summary>Calls all listeners. When one throws, the exception is logged and the others are still called.</summary>
    public void Tell(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard(listener, static tell => tell(), "The call");
    }

    /// <summary>Destroys all objects with their hooks and saves the settings.</summary>
    public void Dispose()
    {
        using (Enter())
        {
            Tell(Ending);
            while (RootList.Count > 0) RootList[^1].DestroyNow();
            RunDestroyHooks();
        }
        Settings.Flush();
        stay?.Dispose();
    }
}
