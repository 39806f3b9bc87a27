namespace WindingKeep.Hands;

/// <summary>Plays the game as a person does: presses, drags and lets go on what can be seen, and reads it.</summary>
public sealed class Finger(World world)
{
    const int Moves = 4;

    public void Press(Vector2 at)
    {
        world.Input.PointerMove(at);
        world.Input.PointerDown(at);
        Frame();
    }

    public void MoveTo(Vector2 to)
    {
        var from = world.Input.Position;
        for (var i = 1; i <= Moves; i++)
        {
            world.Input.PointerMove(Vector2.Lerp(from, to, (float)i / Moves));
            Frame();
        }
    }

    public void LetGo()
    {
        world.Input.PointerUp(world.Input.Position);
        Frame();
    }

    public void Tap(Vector2 at)
    {
        Press(at);
        LetGo();
    }

    public void Tap(string element) => Tap(PlaceOf(element));

    public void Drag(Vector2 from, Vector2 to)
    {
        Press(from);
        MoveTo(to);
        LetGo();
    }

    public void Frame() => world.Frame(Clock.UsualFrame);

    public void Wait(double seconds)
    {
        for (var passed = 0d; passed < seconds - 0.001; passed += Clock.UsualFrame) Frame();
    }

    public Vector2 PlaceOf(string element) => Middle(Find(element) ?? throw new InvalidOperationException($"There is no {element} to be seen"));

    public Vector2 PlaceOf(BlockController cell) => world.Camera.WorldToCanvasPosition(cell.Position);

    /// <summary>Returns the element with this name that can be seen, or null.</summary>
    public static SceneObject? Find(string element) => Find(GUIManager.Instance!.Object, element);

    static SceneObject? Find(SceneObject top, string element)
    {
        if (!top.Active) return null;
        if (top.Name == element && top.Rect is not null) return top;
        foreach (var child in top.Children)
            if (Find(child, element) is { } found) return found;
        return null;
    }

    /// <summary>Returns what can be read on an element, line by line.</summary>
    public static List<string> Read(SceneObject top) => [.. top.GetAllInChildren<Label>().Select(static label => label.Text).Where(static text => text.Length > 0)];

    public static List<string> Read(string element) => Read(Find(element)!);

    /// <summary>True when an open popup shows this text, or the text with this name.</summary>
    public static bool Reads(string text) => PopupManager.instance!.activePopups.Any(popup => Read(popup.Object).Contains(Localization.Get(text)));

    public static Vector2 Middle(SceneObject element) => element.Rect!.MiddleOnCanvas;
}
