namespace Tarvik.GUI;

/// <summary>A dialog or an overlay above the screens. Its routines, tweens and delayed calls end with it.</summary>
public abstract class PopupBase : Component
{
    bool isInBackStack = true;
    readonly List<(EventID Id, Action<object?> Answer)> listeners = [];

    /// <summary>True when the back key doesn't close the popup.</summary>
    public bool isModal { get; set; }
    /// <summary>True when the back key goes to the popup while it is shown.</summary>
    public bool addToBackStack
    {
        get => isInBackStack;
        set
        {
            if (isInBackStack == value) return;
            isInBackStack = value;
            PopupManager.instance?.OnBackStackChanged(this);
        }
    }
    /// <summary>True when closing destroys the popup, false when closing only hides it.</summary>
    public bool hideIsDestroy { get; set; } = true;
    /// <summary>True when the battle pauses as long as the popup is open.</summary>
    public bool PausesBattle { get; set; }

    /// <summary>Keeps the resource bar above the popup, and says what the bar shows first. Null when the popup covers the bar.</summary>
    public BarState? BarAbove { get; set; }

    /// <summary>Raised when the popup is hidden or destroyed.</summary>
    public event Action? onPopupClosed;

    public GUIManager _guiManager { get; private set; } = null!;

    /// <summary>Overrides must call this method first.</summary>
    protected override void OnWake() => _guiManager = GUIManager.Instance!;

    protected override void OnEnable() => PopupManager.instance?.OnShowPopup(this);

    protected override void OnDisable()
    {
        PopupManager.instance?.OnHidePopup(this);
        onPopupClosed?.Invoke();
    }

    protected override void OnDestroy()
    {
        foreach (var (id, answer) in listeners) this.RemoveListener(id, answer);
    }

    /// <summary>Listens to an event for as long as the popup lives.</summary>
    protected internal void Listen(EventID id, Action<object?> answer)
    {
        listeners.Add((id, answer));
        this.RegisterListener(id, answer);
    }

    /// <summary>Runs just before the popup hides.</summary>
    public virtual void OnCleanUp() { }

    /// <summary>Handles the back key: puts away an open note, or else closes the popup.</summary>
    public virtual void OnBackBtnClick()
    {
        if (Object.GetInChildren<IPutAwayByBackKey>()?.PutAway() == true) return;
        if (!isModal && addToBackStack) OnCloseBtnClick(false);
    }

    public virtual void OnCloseBtnClick(bool playSound)
    {
        if (playSound && _guiManager != null) _guiManager.PlaySound("button_click");
        OnCleanUp();
        Hide();
    }

    /// <summary>Closes the popup because the player goes elsewhere. A popup that can refuse to be closed must not refuse this.</summary>
    public virtual void GiveWay() => OnCloseBtnClick(false);

    public void Hide()
    {
        if (this == null) return;
        if (!hideIsDestroy)
        {
            Object.SetActive(false);
            return;
        }
        if (Object.ActiveInHierarchy) Object.Get<PopupMotion>()?.Leave();
        Object.Destroy();
    }

    public void MakePopupToTop() => Object.SetAsLastSibling();
}

/// <summary>What the resource bar shows first: stamina, or the currency that a popup needs.</summary>
public enum BarState { Normal, Rune, Shard }
