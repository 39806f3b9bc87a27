namespace Tarvik.GUI;

/// <summary>A full screen: the opening, the menu or the battle.</summary>
public abstract class ScreenBase : Component
{
    /// <summary>Called when the screen is requested, even if it is already shown.</summary>
    public virtual void OnActive() { }

    /// <summary>Called when another screen takes the place of this one.</summary>
    public virtual void OnDeactive() { }

    /// <summary>Handles the back key. Returns true when the screen has done something with it.</summary>
    public virtual bool OnBackBtnClick() => false;
}

/// <summary>A note that can be open on a screen or popup. The back key closes it before it does anything else.</summary>
public interface IPutAwayByBackKey
{
    /// <summary>Closes the note. Returns false when none was open.</summary>
    bool PutAway();
}

/// <summary>A running battle that the back key can pause.</summary>
public interface IPausedByBackKey
{
    /// <summary>Opens the pause popup. Returns false when the battle can't be paused now.</summary>
    bool TryPause();
}
