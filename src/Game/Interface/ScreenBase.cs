namespace Tarvik.GUI;

/// <summary>A full screen: the opening, the menu, the battle.</summary>
public abstract class ScreenBase : Component
{
    /// <summary>The screen is wanted, also when it already was there.</summary>
    public virtual void OnActive() { }

    /// <summary>Another screen takes its place.</summary>
    public virtual void OnDeactive() { }

    /// <summary>The back key reached the screen; true when it has done something with it.</summary>
    public virtual bool OnBackBtnClick() => false;
}

/// <summary>A note that may be open on a screen or popup. The back key puts it away before it does anything else.</summary>
public interface IPutAwayByBackKey
{
    /// <summary>False when nothing was open.</summary>
    bool PutAway();
}

/// <summary>A running battle that the back key can pause.</summary>
public interface IPausedByBackKey
{
    /// <summary>Opens the pause; false when this is no moment for it.</summary>
    bool TryPause();
}
