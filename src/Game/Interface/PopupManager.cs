namespace Tarvik.GUI;

/// <summary>
/// Makes popups by name and knows which are open and which one the back key closes. What comes one after another is in
/// <c>PopupManager.Queue.cs</c>.
/// </summary>
public sealed partial class PopupManager : SingletonMono<PopupManager>
{
    readonly List<PopupBase> active = [], backStack = [];
    int timesShown;

    /// <summary>Whatever a popup has changed or shown, the screen below may look again now.</summary>
    public event Action<PopupBase>? PopupHidden;

    /// <summary>The player is busy in the middle of the screen, so whatever is said briefly is said above.</summary>
    public bool KeepsMiddleFree { get; set; }

    /// <summary>None in a game without an interface.</summary>
    public static PopupManager? instance => Instance;

    /// <summary>What is shown now, in the order in which it was opened.</summary>
    public IReadOnlyList<PopupBase> activePopups => WithoutGone(active);

    /// <summary>The battle stands still as long as any of them is open.</summary>
    public bool HasPausingPopup => WithoutGone(active).Exists(static p => p.PausesBattle);

    public int BackStackPopups => WithoutGone(backStack).Count;
    public bool HasBackStackPopup => BackStackPopups > 0;

    /// <summary>A closed popup is gone at once, though its last hooks run at the end of the frame.</summary>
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
        // A field below it would go on to hear the keys.
        if (popup is { addToBackStack: true, isModal: false }) PointerRouter.Instance.Selected = null;
        // What is just being said stays readable above whatever opens meanwhile.
        if (popup is not PopupMessage) PopupMessage.Instance?.MakePopupToTop();
    }

    /// <summary>A popup that is already shown wants the back key, before all others, or no more.</summary>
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

    /// <summary>The Enter key presses the wanted button of the topmost dialog.</summary>
    public void OnEnterKey()
    {
        for (var i = activePopups.Count - 1; i >= 0; i--)
        {
            if (active[i].Object.GetInChildren<PressedByEnter>() is not { } wanted) continue;
            wanted.Press();
            return;
        }
    }

    /// <summary>Whatever is open would cover what comes now. Only a sentence may go on being read.</summary>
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
