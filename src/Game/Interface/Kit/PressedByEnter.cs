namespace WindingKeep.Interface.Kit;

/// <summary>The wanted button of a dialog. The Enter key presses it as long as it is green: what costs something asks for a hand.</summary>
public sealed class PressedByEnter : Component
{
    public void Press()
    {
        if (Object.Get<KitButton>() is { Colour: Tint.Green, Interactable: true }) PointerRouter.Instance.Tap(Object);
    }
}
