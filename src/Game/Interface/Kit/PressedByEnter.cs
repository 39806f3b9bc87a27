namespace WindingKeep.Interface.Kit;

/// <summary>
/// Marks what the Enter key presses: the expected button of a dialog, or what a lesson points at. Enter presses a button only
/// while it is green, because whatever costs something must be pressed by hand.
/// </summary>
public sealed class PressedByEnter : Component
{
    public void Press()
    {
        if (Object.Get<KitButton>() is null or { Colour: Tint.Green, Interactable: true }) PointerRouter.Instance.Tap(Object);
    }
}
