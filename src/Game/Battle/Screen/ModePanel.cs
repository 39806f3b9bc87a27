namespace WindingKeep.Battle;

/// <summary>A mode that adds a panel of its own to the battle screen.</summary>
public interface IBringsPanel
{
    /// <summary>Creates the panel beside the hand. It may move what is in the hand.</summary>
    ModePanel AddPanel(SceneObject screen, SceneObject hand, SceneObject buttons);
}

/// <summary>The panel that a mode adds to the battle screen. The screen keeps it for the next battle.</summary>
public abstract class ModePanel : Component
{
    public abstract void Begin();

    /// <summary>Called when the player wants to pause a battle that can't be paused.</summary>
    public abstract void AskToLeave();
}
