namespace Tarvik.GUI;

/// <summary>
/// The root of the interface: three screens, of which one is shown, the bar above them, and the popups above everything.
/// It survives a change of scenes. Sounds are in <c>GUIManager.Sounds.cs</c>.
/// </summary>
public sealed partial class GUIManager : SingletonMono<GUIManager>, IKeyInput
{
    public const string Intro = "Intro", Main = "Main", Battle = "Battle";

    readonly Dictionary<string, ScreenBase> screens = [];

    public SceneObject screenContainer { get; internal set; } = null!;
    /// <summary>Holds the bar with the player's resources, which is shown above the menu.</summary>
    public SceneObject topGroup { get; internal set; } = null!;
    public RayCaster graphicRaycasterPopupContainer { get; internal set; } = null!;

    public string CurrentScreen { get; private set; } = "";
    public string LastScreen { get; private set; } = "";

    /// <summary>Raised when a screen is requested, even if it is already shown, before <see cref="ScreenBase.OnActive"/>.</summary>
    public event Action<string>? ScreenEntered;

    protected override void OnFirstWake()
    {
        PointerRouter.Instance.Otherwise = this;
        LoadSoundAndMusicSetting();
        ApplySoundAndMusicSetting();
    }

    protected override void OnStart()
    {
        if (CurrentScreen.Length == 0) SetScreen(Intro);
    }

    /// <summary>Shows a screen. Without a template for it, the present screen stays and null is returned.</summary>
    public ScreenBase? SetScreen(string screen_name, Action? onScreenActive = null)
    {
        if (!screens.TryGetValue(screen_name, out var screen) || screen == null)
        {
            screen = LoadScreen(screen_name);
            if (screen is null) return null;
        }
        if (screen_name == Main) StartFadeInMusic();
        else StartFadeOutMusic();
        topGroup.SetActive(screen_name == Main);
        if (screen_name == Battle) ApplySoundSwitch();
        ScreenEntered?.Invoke(screen_name);
        if (screen_name != CurrentScreen) Swap(screen_name, screen);
        screen.OnActive();
        onScreenActive?.Invoke();
        return screen;
    }

    void Swap(string name, ScreenBase screen)
    {
        World.Log.Note("SetScreen :" + name);
        LastScreen = CurrentScreen;
        if (screens.GetValueOrDefault(CurrentScreen) is { } before && before != null)
        {
            before.OnDeactive();
            before.Object.SetActive(false);
            World.LetGoOfImages(before.Object);
        }
        CurrentScreen = name;
        screen.Object.SetActive(true);
    }

    public ScreenBase? LoadScreen(string screen_name)
    {
        if (World.Resources.Find<Template>("Screens/Screen" + screen_name) is not { } template)
        {
            World.Log.Error($"There is no screen {screen_name}");
            return null;
        }
        var screen = template.Create(screenContainer, active: false).Get<ScreenBase>();
        if (screen is not null) screens[screen_name] = screen;
        return screen;
    }

    /// <summary>Destroys all screens, so that the next player gets new ones.</summary>
    public void ClearScreen()
    {
        foreach (var screen in screens.Values)
            if (screen != null) screen.Object.Destroy();
        screens.Clear();
        CurrentScreen = "";
    }

    public T? GetScreen<T>() where T : ScreenBase
    {
        foreach (var screen in screens.Values)
            if (screen is T found && found != null) return found;
        return null;
    }

    /// <summary>Moves an object to another parent at the end of the frame. It keeps its place on the canvas.</summary>
    public void LateSetParent(SceneObject child, SceneObject parent)
    {
        StartRoutine(Move());

        IEnumerator<Wait> Move()
        {
            yield return Wait.EndOfFrame;
            if (child != null && parent != null) child.SetParent(parent, keepWorld: true);
        }
    }

    public bool IsTouchHover(Vector2 position, RayCaster raycaster, ObjectLayer layer) => raycaster != null && raycaster.Hits(position, layer.Mask());

    /// <summary>True when a popup covers the board at this place.</summary>
    public bool IsTouchHoverPopup(Vector2 position) => IsTouchHover(position, graphicRaycasterPopupContainer, LayerMan.hoverLayer);

    protected override void OnUpdate()
    {
        if (World.Input.KeyReleased(Key.Escape)) GoBack();
    }

    void IKeyInput.OnKey(in InputEvent key)
    {
        if (key is { Kind: InputKind.KeyDown, Key: Key.Enter }) PopupManager.instance?.OnEnterKey();
    }

    /// <summary>
    /// Handles the back key: closes the topmost popup, else an open note, else pauses a battle, else asks the screen, else
    /// offers to quit.
    /// </summary>
    void GoBack()
    {
        var popups = PopupManager.instance;
        if (popups is { HasBackStackPopup: true })
        {
            popups.OnBackBtnClick();
            return;
        }
        if (Object.GetAllInChildren<IPutAwayByBackKey>().Exists(static note => note.PutAway())) return;
        if (CurrentScreen == Battle && World.Find<IPausedByBackKey>() is { } battle && battle.TryPause()) return;
        if (screens.GetValueOrDefault(CurrentScreen) is { } screen && screen != null && screen.OnBackBtnClick() || CurrentScreen != Main) return;
        PopupConfirm.Create(Localization.Get("quit_confirm_msg"), World.Quit, hasNoBtn: true, title: Localization.Get("quit_confirm_title"))?.PreferNo();
    }
}
