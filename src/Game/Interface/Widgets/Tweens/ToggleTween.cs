namespace Tarvik.UI;

/// <summary>Plays motions when the object's switch changes: forwards when it goes on, backwards when it goes off.</summary>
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
