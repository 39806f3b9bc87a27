namespace WindingKeep.Engine;

/// <summary>The text that was copied last. This one stays within the game; the program puts the system's clipboard in its place.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
