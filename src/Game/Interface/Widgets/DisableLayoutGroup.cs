namespace Tarvik.UI;

/// <summary>Switches a layout group off, so that its children keep the places that they were given.</summary>
public sealed class DisableLayoutGroup : Component
{
    /// <summary>The group to switch off. Null means the one on the same object.</summary>
    public LayoutGroup? layoutGroup { get; set; }

    protected override void OnWake()
    {
        layoutGroup ??= Object.Get<LayoutGroup>();
        if (layoutGroup != null) layoutGroup!.Enabled = false;
    }
}
