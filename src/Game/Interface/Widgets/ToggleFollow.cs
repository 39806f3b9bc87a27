namespace Tarvik.UI;

/// <summary>Moves another object to this switch when it goes on, like the frame around what is chosen.</summary>
public sealed class ToggleFollow : Component
{
    const float Seconds = 0.15f;

    Toggle mToggle = null!;

    public SceneObject? follower { get; set; }
    public float delay { get; set; }

    protected override void OnWake() => mToggle = Object.Get<Toggle>()!;

    protected override void OnStart() => mToggle.Changed += OnTogleValueChanged;

    public void UpdateFollower() => OnTogleValueChanged(mToggle.IsOn);

    public void OnTogleValueChanged(bool isOn)
    {
        if (delay > 0) TarvikUtils.DoAction(this, Call, delay, ignoreTimeScale: true);
        else Call();
    }

    void Call()
    {
        if (mToggle.IsOn && follower != null) TweenPosition.Begin(follower!, Seconds, Position, worldSpace: true);
    }
}
