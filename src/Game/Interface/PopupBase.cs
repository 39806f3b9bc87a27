namespace Tarvik.GUI;

/// <summary>A dialog or an overlay above the screens. Its routines, tweens and delayed calls end with it.</summary>
public abstract class PopupBase : Component
{
    bool isInBackStack = true;
    readonly List<(EventID Id, Action<object?> Answer)> listeners = [];

    /// <summary>The back key does nothing here.</summary>
    public bool isModal { get; set; }
    /// <summary>The back key reaches it while it is shown.</summary>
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
    /// <summary>Closing it destroys it, else it only hides.</summary>
    public bool hideIsDestroy { get; set; } = true;
    /// <summary>The battle stands still as long as it is open.</summary>
    public bool PausesBattle { get; set; }

    /// <summary>The bar with the money stays above it, and shows what is paid with here.</summary>
    public BarState? BarAbove { get; set; }

    /// <summary>It is no longer shown.</summary>
    public event Action? onPopupClosed;

    public GUIManager _guiManager { get; private set; } = null!;

    /// <summary>Overrides call this one first.</summary>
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

    /// <summary>Hears of an event for as long as the popup lives.</summary>
    protected internal void Listen(EventID id, Action<object?> answer)
    {
        listeners.Add((id, answer));
        this.RegisterListener(id, answer);
    }

    /// <summary>Runs just before the popup hides.</summary>
    public virtual void OnCleanUp() { }

    /// <summary>A note that is open on it goes first.</summary>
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

    /// <summary>The player goes elsewhere. A popup that can refuse to be closed can't refuse this.</summary>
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

/// <summary>What stands first in the bar: stamina, or the money that a popup asks for.</summary>
public enum BarState { Normal, Rune, Shard }
