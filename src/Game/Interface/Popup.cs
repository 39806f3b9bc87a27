namespace Tarvik.GUI;

/// <summary>Base of a popup that remembers the last opened instance of its class. Its template is named after the class.</summary>
public abstract class Popup<T> : PopupBase where T : Popup<T>, new()
{
    /// <summary>The instance that was opened last. A real null when it no longer lives.</summary>
    public static T? Instance => World.CurrentOrNull?.Singles.Get(typeof(T)) as T;

    /// <summary>Opens a new popup and destroys the previous one. Most popups open this way.</summary>
    protected static T Open()
    {
        Instance?.Object.Destroy();
        return Make();
    }

    /// <summary>Opens a new popup and passes it to <paramref name="begin"/> at once.</summary>
    protected static T Open(Action<T> begin)
    {
        var opened = Open();
        begin(opened);
        return opened;
    }

    /// <summary>Shows the living instance again, or creates one. For toasts and overlays.</summary>
    protected static T OpenAgain()
    {
        if (Instance is not { } known) return Make();
        known.Object.SetActive(true);
        return known;
    }

    /// <summary>Opens a new popup and leaves the older ones open below it. For dialogs.</summary>
    protected static T OpenAbove() => Make();

    /// <summary>Defines the template of the class. The layout fills an object that covers the whole canvas.</summary>
    protected static Template Define(Action<T> layout) => new("Popups/" + typeof(T).Name, thing =>
    {
        thing.Add<Rect>().Fill();
        layout(thing.Add<T>());
    });

    static T Make()
    {
        var manager = PopupManager.instance ?? throw new InvalidOperationException($"{typeof(T).Name} needs the interface");
        var made = manager.GetPopup(typeof(T).Name).Get<T>() ?? throw new InvalidOperationException($"The template {typeof(T).Name} has no popup of that class");
        World.Current.Singles.Set(typeof(T), made);
        return made;
    }

    /// <summary>Closes the instance that was opened last, if it still lives.</summary>
    protected static void CloseInstance()
    {
        if (Instance is { } open) open.OnCloseBtnClick(false);
    }
}
