namespace Tarvik.UI;

/// <summary>Its motions follow the object's switch: forward when it goes on, back when it goes off.</summary>
public sealed class ToggleTween : Component
{
    public UITweener[] tweeners { get; set; } = [];

    protected override void OnStart() => Object.Get<Toggle>()!.Changed += OnTogleValueChanged;

    void OnTogleValueChanged(bool isOn)
    {
        foreach (var tween in tweeners)
            if (tween != null) tween.Play(isOn);
    }
}
