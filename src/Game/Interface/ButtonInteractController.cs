using WindingKeep.Engine;

namespace Tarvik.GUI;

/// <summary>A button that asks for attention exactly as long as it can be pressed.</summary>
public sealed class ButtonInteractController : Component
{
    Button? button;

    public event Action? onBtnInteractOn, onBtnInteractOff;

    public bool interactable
    {
        get => Own.Interactable;
        set => SetInteractable(value);
    }

    Button Own => button ??= Object.Get<Button>()!;

    public void SetInteractable(bool on)
    {
        if (on == Own.Interactable) return;
        Own.Interactable = on;
        Object.GetOrAdd<AttentionPulse>().Enabled = on;
        (on ? onBtnInteractOn : onBtnInteractOff)?.Invoke();
    }
}

/// <summary>The red dot of a menu's button. One that was looked at is remembered on the device.</summary>
public sealed class ButtonAlert : Component
{
    public SceneObject Dot { get; set; } = null!;

    public void ShowAlert(string key) => Dot.SetActive(World.Settings.GetInt(key) != 1);

    public void ShowAlert(bool show) => Dot.SetActive(show);

    public void HideAlert(string key)
    {
        Dot.SetActive(false);
        World.Settings.Set(key, 1);
    }
}
