namespace Tarvik.UI;

/// <summary>Keeps chosen parts of the interface out of the area that a notch covers. The first helper watches the screen for all of them.</summary>
public sealed class CanvasHelper : Component
{
    sealed class Watch
    {
        public readonly List<CanvasHelper> Helpers = [];
        public Action? OrientationChange, ResolutionChange;
        public bool IsLandscape = IsWide(World.Current.Screen);
        public Vector2 Resolution;
        public (Vector2, Vector2) SafeArea;
    }

    static readonly WorldLocal<Watch> watches = new(() => new Watch { Resolution = World.Current.Screen.Size, SafeArea = World.Current.Screen.SafeArea });

    readonly List<Rect> safeAreaTransform = [];

    /// <summary>True when the screen is wider than high.</summary>
    public static bool isLandscape => watches.Value.IsLandscape;

    /// <summary>Raised when the screen turns from upright to wide, or back.</summary>
    public static event Action? onOrientationChange
    {
        add => watches.Value.OrientationChange += value;
        remove => watches.Value.OrientationChange -= value;
    }

    public static event Action? onResolutionChange
    {
        add => watches.Value.ResolutionChange += value;
        remove => watches.Value.ResolutionChange -= value;
    }

    static bool IsWide(Screen screen) => screen.Size.X > screen.Size.Y;

    /// <summary>The size of the canvas on which the first helper stands, or the usual size without one.</summary>
    public static Vector2 GetCanvasSize() => watches.Value.Helpers is [var first, ..] ? first.Object.Rect!.Size : Canvas.Size;

    protected override void OnWake()
    {
        watches.Value.Helpers.Add(this);
        if (safeAreaTransform.Count == 0 && Object.FindChild("SafeArea") is { Rect: { } rect } child && child.Get<SafeAreaHelper>() is null) safeAreaTransform.Add(rect);
    }

    protected override void OnStart() => ApplySafeArea();

    protected override void OnDestroy() => watches.Value.Helpers.Remove(this);

    protected override void OnUpdate()
    {
        var (watch, screen) = (watches.Value, World.Screen);
        if (!ReferenceEquals(watch.Helpers[0], this)) return;
        if (IsWide(screen) != watch.IsLandscape)
        {
            watch.IsLandscape = !watch.IsLandscape;
            watch.OrientationChange?.Invoke();
        }
        if (screen.SafeArea != watch.SafeArea || screen.Size != watch.Resolution)
            foreach (var helper in watch.Helpers) helper.ApplySafeArea();
        watch.SafeArea = screen.SafeArea;
        if (screen.Size == watch.Resolution) return;
        watch.Resolution = screen.Size;
        watch.ResolutionChange?.Invoke();
    }

    public void AddSafeArea(SafeAreaHelper part) => safeAreaTransform.Add(part.Object.Rect!);

    public void RemoveSafeArea(SafeAreaHelper part) => safeAreaTransform.Remove(part.Object.Rect!);

    public void ApplySafeArea()
    {
        var (min, max) = World.Screen.SafeShare;
        for (var i = safeAreaTransform.Count - 1; i >= 0; i--)
            if (safeAreaTransform[i] != null) (safeAreaTransform[i].AnchorMin, safeAreaTransform[i].AnchorMax) = (min, max);
    }
}

/// <summary>Keeps its object within the safe area.</summary>
public sealed class SafeAreaHelper : Component
{
    CanvasHelper? canvasHelper;

    protected override void OnEnable() => (canvasHelper ??= Object.GetInParent<CanvasHelper>())?.AddSafeArea(this);

    protected override void OnDisable() => canvasHelper?.RemoveSafeArea(this);
}
