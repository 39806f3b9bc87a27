namespace Tarvik.GUI;

/// <summary>The red dot of a button. The device's settings remember what the player has already looked at.</summary>
public sealed class ButtonAlert : Component
{
    const int Seen = 1;

    public SceneObject alert { get; set; } = null!;

    public void ShowAlert(string key) => ShowAlert(World.Settings.GetInt(key) != Seen);

    /// <summary>Shows or hides the dot. A quiet one is smaller: there is something to look at, but nothing to take.</summary>
    public void ShowAlert(bool show, bool isQuiet = false)
    {
        alert.Get<Image>()!.SetPicture(isQuiet ? "icons/NewDot" : "icons/RedDot");
        alert.SetActive(show);
    }

    public void HideAlert(string key)
    {
        ShowAlert(false);
        World.Settings.Set(key, Seen);
    }
}

public static class Alerts
{
    /// <summary>Adds a dot at a place of the button. It is hidden until there is something new.</summary>
    public static ButtonAlert AddAlert(this SceneObject button, float x, float y, float width = Marks.DotWidth)
    {
        var dot = button.AddDot(x, y, width).Object;
        dot.SetActive(false);
        return button.Add<ButtonAlert>(a => a.alert = dot);
    }
}
