namespace WindingKeep.Interface.Kit;

/// <summary>A card that can be chosen. The whole card is the button; under the pointer it rises and turns gold.</summary>
public abstract class RisingCard : Component
{
    const float Rise = 22, Seconds = 0.12f;

    Image ground = null!;

    public Button Button { get; private set; } = null!;
    /// <summary>The part that rises. More things can be put on it.</summary>
    public SceneObject Face { get; private set; } = null!;
    public bool IsChosen { get; private set; }

    /// <summary>Keeps the card raised or lowers it again, for choices that are confirmed later.</summary>
    public void Choose(bool chosen)
    {
        IsChosen = chosen;
        Paint(Button.State);
    }

    void Paint(PressState state)
    {
        var raised = IsChosen || state is PressState.Hover or PressState.Pressed;
        ground.Colour = state == PressState.Disabled ? Tint.Grey : raised ? Tint.Legendary : Tint.Epic;
        var from = Face.LocalPosition.Y;
        Tween.StopAll(this);
        Tween.To(this, from, raised ? Rise : 0, Seconds, y => Face.LocalPosition = new Vector3(0, y, 0)).Ease(Ease.OutQuad).InRealTime();
    }

    private protected void Build(float corners, Action chosen)
    {
        Face = Object.AddFilled("Face");
        ground = Face.AddFilledFrame("slot", Tint.Epic, corners);
        Button = Object.Add<Button>();
        Button.StateChanged += Paint;
        Button.OnClick(chosen);
    }
}
