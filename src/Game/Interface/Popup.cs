namespace Tarvik.GUI;

/// <summary>A popup that knows the one of its class that was opened last. Its template has the name of the class.</summary>
public abstract class Popup<T> : PopupBase where T : Popup<T>, new()
{
    /// <summary>A true null when none lives.</summary>
    public static T? Instance => World.CurrentOrNull?.Singles.Get(typeof(T)) as T;

    /// <summary>The usual form: a new one takes the place of the old one.</summary>
    protected static T Open()
    {
        Instance?.Object.Destroy();
        return Make();
    }

    /// <summary>The same, and something is told to it at once.</summary>
    protected static T Open(Action<T> begin)
    {
        var opened = Open();
        begin(opened);
        return opened;
    }

    /// <summary>For toasts and overlays: the one that lives is shown again.</summary>
    protected static T OpenAgain()
    {
        if (Instance is not { } known) return Make();
        known.Object.SetActive(true);
        return known;
    }

    /// <summary>For dialogs: the older ones stay open below.</summary>
    protected static T OpenAbove() => Make();

    /// <summary>The template of the class. The layout fills an object that covers the whole canvas.</summary>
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

    /// <summary>Closes the one that is open.</summary>
    protected static void CloseInstance()
    {
        if (Instance is { } open) open.OnCloseBtnClick(false);
    }
}
