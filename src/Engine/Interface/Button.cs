namespace WindingKeep.Engine;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : Selectable, IPointerClick
{
    /// <summary>What a click does. Callers may add to it or replace it.</summary>
    public Action? Clicked { get; set; }

    /// <summary>
    /// True when a click costs or ends something at once. The button then ignores clicks for longer after something else was
    /// clicked in its place.
    /// </summary>
    public bool IsWary { get; set; }

    /// <summary>
    /// True when clicks open and close something by turns. The second half of a double click is then ignored, because it
    /// would undo the first.
    /// </summary>
    public bool TakesTurns { get; set; }

    public void OnPointerClick(PointerEvent pointer) => Click();

    /// <summary>Does what a click does. Nothing happens while the button is disabled.</summary>
    public void Click()
    {
        if (Interactable && IsRunning) Clicked?.Invoke();
    }
}
