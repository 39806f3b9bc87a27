namespace WindingKeep.Interface.Kit;

/// <summary>The wanted button of a dialog, or what a lesson points at. The Enter key presses it, a button only while it is green: what costs something asks for a hand.</summary>
public sealed class PressedByEnter : Component
{
    public void Press()
    {
        if (Object.Get<KitButton>() is null or { Colour: Tint.Green, Interactable: true }) PointerRouter.Instance.Tap(Object);
    }
}
