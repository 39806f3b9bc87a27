namespace WindingKeep.Engine;

public enum Key { None, Escape, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, Copy, Paste, Cut, MarkAll, Undo, Redo }

public enum InputKind { Move, Down, Up, Lost, Wheel, KeyDown, KeyUp, Text }

/// <summary>One event of the pointer or the keyboard. Places are canvas units from the lower left corner.</summary>
/// <param name="Marks">In a text, the key marks the letters that the caret passes.</param>
/// <param name="ByWord">In a text, the key moves the caret over whole words.</param>
public readonly record struct InputEvent(InputKind Kind, Vector2 Position = default, float Amount = 0, Key Key = Key.None,
    string? Text = null, bool Marks = false, bool ByWord = false);

/// <summary>Receives every event before the game can read the flags of <see cref="Input"/>.</summary>
public interface IInputReceiver
{
    void Receive(in InputEvent happened);
}

/// <summary>The state of one pointer and the keys. The window, or a test, adds events; the game reads flags that hold for one frame.</summary>
public sealed class Input(World world)
{
    readonly Queue<InputEvent> waiting = new();
    readonly HashSet<Key> down = [], released = [];
    Vector2 latest;
    bool pressing;

    public IInputReceiver? Receiver { get; set; }
    public Clipboard Clipboard { get; set; } = new();

    public Vector2 Position { get; private set; }
    /// <summary>Where the latest press began. A quick pull moves <see cref="Position"/> on in the same frame.</summary>
    public Vector2 PressedAt { get; private set; }
    public bool Pressed { get; private set; }
    public bool Held { get; private set; }
    public bool Released { get; private set; }
    /// <summary>
    /// True when the pointer was released because the focus was lost, not by the player. What was being dragged then
    /// returns to where it was.
    /// </summary>
    public bool Lost { get; private set; }
    public float Wheel { get; private set; }

    public bool KeyReleased(Key key) => released.Contains(key);

    public void PointerMove(Vector2 at) => Point(InputKind.Move, at, pressing);
    public void PointerDown(Vector2 at) => Point(InputKind.Down, at, true);
    public void PointerUp(Vector2 at) => Point(InputKind.Up, at, false);

    /// <summary>The pointer has left the window, so nothing lies below it any more. Ignored during a press, so that a drag goes on.</summary>
    public void PointerLeave()
    {
        if (!pressing) PointerMove(-Canvas.Size);
    }

    public void TurnWheel(Vector2 at, float amount) => waiting.Enqueue(new InputEvent(InputKind.Wheel, at, amount));
    public void KeyDown(Key key, bool marks = false, bool byWord = false) => waiting.Enqueue(new InputEvent(InputKind.KeyDown, Key: key, Marks: marks, ByWord: byWord));
    public void KeyUp(Key key) => waiting.Enqueue(new InputEvent(InputKind.KeyUp, Key: key));
    public void Type(string text) => waiting.Enqueue(new InputEvent(InputKind.Text, Text: text));

    /// <summary>Releases the pointer and all keys because the window has lost the focus. Nothing is clicked or dropped.</summary>
    public void LoseFocus()
    {
        if (pressing) Point(InputKind.Lost, latest, false);
        foreach (var key in down) KeyUp(key);
    }

    void Point(InputKind kind, Vector2 at, bool presses)
    {
        (latest, pressing) = (at, presses);
        waiting.Enqueue(new InputEvent(kind, at));
    }

    internal void BeginFrame()
    {
        while (waiting.TryPeek(out var happened))
        {
            // Moves and presses after a release wait for the next frame, so that the game drops things where they were released.
            if (Released && happened.Kind is InputKind.Move or InputKind.Down) return;
            waiting.Dequeue();
            Note(happened);
            if (Receiver is not { } receiver) continue;
            try
            {
                receiver.Receive(happened);
            }
            catch (Exception failure)
            {
                world.Log.Error(failure, $"Answering {happened.Kind}");
            }
        }
    }

    void Note(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.Move: Position = happened.Position; break;
            case InputKind.Down: (Position, PressedAt, Pressed, Held) = (happened.Position, happened.Position, true, true); break;
            case InputKind.Up: (Position, Released, Held) = (happened.Position, true, false); break;
            case InputKind.Lost: (Released, Lost, Held) = (true, true, false); break;
            case InputKind.Wheel: Wheel += happened.Amount; break;
            case InputKind.KeyDown: down.Add(happened.Key); break;
            case InputKind.KeyUp when down.Remove(happened.Key): released.Add(happened.Key); break;
        }
    }

    internal void EndFrame()
    {
        Pressed = Released = Lost = false;
        Wheel = 0;
        released.Clear();
    }
}
