namespace WindingKeep.Battle;

/// <summary>A mode that brings something of its own for the screen of battles.</summary>
public interface IBringsPanel
{
    /// <summary>The panel stands beside the hand, and may move what is in it.</summary>
    ModePanel AddPanel(SceneObject screen, SceneObject hand, SceneObject buttons);
}

/// <summary>What a mode adds to the screen of battles, which keeps it for the next one.</summary>
public abstract class ModePanel : Component
{
    public abstract void Begin();

    /// <summary>The player wants to stop where nothing can stand still.</summary>
    public abstract void AskToLeave();
}
