namespace Tarvik.GUI;

/// <summary>Lets a button ask for attention while it can be pressed.</summary>
public sealed class ButtonInteractController : Component
{
    Button? button;

    public event Action? onBtnInteractOn, onBtnInteractOff;

    /// <summary>The motions that run while the button can be pressed.</summary>
    public UITweener[] toggleTweenWhenInteractOff { get; set; } = [];

    public bool interactable
    {
        get => Own.Interactable;
        set => SetInteractable(value);
    }

    Button Own => button ??= Object.Get<Button>()!;

    public void SetInteractable(bool on)
    {
        if (on != Own.Interactable)
        {
            (on ? onBtnInteractOn : onBtnInteractOff)?.Invoke();
            foreach (var tween in toggleTweenWhenInteractOff) Show(tween, on);
        }
        Own.Interactable = on;
    }

    static void Show(UITweener tween, bool on)
    {
        if (tween == null) return;
        tween.ResetToBeginning();
        if (on) tween.PlayForward();
        else tween.Enabled = false;
    }
}
