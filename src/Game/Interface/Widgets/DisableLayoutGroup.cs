namespace Tarvik.UI;

/// <summary>What stands here keeps the places that it was given: nothing arranges it.</summary>
public sealed class DisableLayoutGroup : Component
{
    /// <summary>The one of its own object when not set.</summary>
    public LayoutGroup? layoutGroup { get; set; }

    protected override void OnWake()
    {
        layoutGroup ??= Object.Get<LayoutGroup>();
        if (layoutGroup != null) layoutGroup!.Enabled = false;
    }
}
