namespace WindingKeep.Engine;

/// <summary>What was copied last. The window puts the system's in its place.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
