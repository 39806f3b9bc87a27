namespace WindingKeep.Engine;

/// <summary>Does something when pressed and let go.</summary>
public sealed class Button : Selectable, IPointerClick
{
    /// <summary>Add to it, or replace all that was there.</summary>
    public Action? Clicked { get; set; }

    /// <summary>A press costs or ends something at once, so even a slow second press on what was here before is not meant for it.</summary>
    public bool IsWary { get; set; }

    /// <summary>Presses open and close something by turns, so the second half of a double press would undo the first.</summary>
    public bool TakesTurns { get; set; }

    public void OnPointerClick(PointerEvent pointer) => Click();

    /// <summary>What a press does; nothing while the button is disabled.</summary>
    public void Click()
    {
        if (Interactable && IsRunning) Clicked?.Invoke();
    }
}
