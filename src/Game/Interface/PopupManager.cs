namespace Tarvik.GUI;

/// <summary>
/// Creates popups by name, and knows which are open and which one the back key closes. The queue of popups that open one after
/// another is in <c>PopupManager.Queue.cs</c>.
/// </summary>
public sealed partial class PopupManager : SingletonMono<PopupManager>
{
    readonly List<PopupBase> active = [], backStack = [];
    int timesShown;

    /// <summary>Raised after a popup has closed. The screen below can refresh now, because the popup may have changed what it shows.</summary>
    public event Action<PopupBase>? PopupHidden;

    /// <summary>True while the player is busy in the middle of the screen. Short messages then appear further up.</summary>
    public bool KeepsMiddleFree { get; set; }

    /// <summary>Null in a game without an interface.</summary>
    public static PopupManager? instance => Instance;

    /// <summary>The open popups, in the order in which they were opened.</summary>
    public IReadOnlyList<PopupBase> activePopups => WithoutGone(active);

    /// <summary>True while an open popup pauses the battle.</summary>
    public bool HasPausingPopup => WithoutGone(active).Exists(static p => p.PausesBattle);

    public int BackStackPopups => WithoutGone(backStack).Count;
    public bool HasBackStackPopup => BackStackPopups > 0;

    /// <summary>Removes destroyed popups from a list. They count as closed at once, though their last hooks run at the end of the frame.</summary>
    static List<PopupBase> WithoutGone(List<PopupBase> popups)
    {
        popups.RemoveAll(static p => p == null);
        return popups;
    }

    public SceneObject GetPopup(string popupName, bool useDefaultPos = true, Vector3 pos = default)
    {
        var template = GetPopupPref(popupName) ?? throw new InvalidOperationException($"There is no popup {popupName}: its template must stand in GameTemplates");
        var made = template.Create(Object);
        if (!useDefaultPos) made.LocalPosition = pos;
        return made;
    }

    public Template? GetPopupPref(string popupName) => World.Resources.Find<Template>("Popups/" + popupName);

    internal void OnShowPopup(PopupBase popup)
    {
        timesShown++;
        if (!active.Contains(popup)) active.Add(popup);
        if (popup.addToBackStack) backStack.Add(popup);
        // Otherwise a selected text field below the popup would go on receiving the keys.
        if (popup is { addToBackStack: true, isModal: false }) PointerRouter.Instance.Selected = null;
        // A message that is still shown stays readable above a popup that opens meanwhile.
        if (popup is not PopupMessage) PopupMessage.Instance?.MakePopupToTop();
    }

    /// <summary>
    /// Called when a popup that is already shown starts or stops wanting the back key. One that starts gets the key before
    /// all others.
    /// </summary>
    internal void OnBackStackChanged(PopupBase popup)
    {
        backStack.Remove(popup);
        if (popup.addToBackStack && active.Contains(popup)) backStack.Add(popup);
    }

    internal void OnHidePopup(PopupBase popup)
    {
        active.Remove(popup);
        backStack.Remove(popup);
        PopupHidden?.Invoke(popup);
    }

    public bool HaveBackStackPopup() => HasBackStackPopup;

    public void OnBackBtnClick()
    {
        if (HasBackStackPopup) backStack[^1].OnBackBtnClick();
    }

    /// <summary>Handles the Enter key: presses the marked button of the topmost popup that has one.</summary>
    public void OnEnterKey()
    {
        for (var i = activePopups.Count - 1; i >= 0; i--)
        {
            if (active[i].Object.GetInChildren<PressedByEnter>() is not { } wanted) continue;
            wanted.Press();
            return;
        }
    }

    /// <summary>Closes all popups except one, because they would cover what comes next. A short message stays readable.</summary>
    public void CloseAll(PopupBase? but = null)
    {
        foreach (var popup in activePopups.ToArray())
            if (popup != but && popup is not PopupMessage) popup.GiveWay();
    }

    public void ClearAll()
    {
        Object.DestroyChildren();
        active.Clear();
        backStack.Clear();
    }
}
