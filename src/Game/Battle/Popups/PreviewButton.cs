namespace WindingKeep.Battle;

/// <summary>While the player holds it, towers show what their next tier adds. A popup that covers the battle is hidden meanwhile.</summary>
public sealed class PreviewButton : Component
{
    OpacityGroup? cover;
    bool isHeld;

    internal void Build(OpacityGroup? hidden = null)
    {
        cover = hidden;
        Object.Get<Button>()!.StateChanged += state => Hold(state == PressState.Pressed);
    }

    void Hold(bool held)
    {
        if (isHeld == held) return;
        isHeld = held;
        if (cover is not null) cover.Opacity = held ? 0 : 1;
        this.PostEvent(held ? EventID.OnPreviewBtnDown : EventID.OnPreviewBtnUp, this);
    }
}

public static class PreviewButtons
{
    /// <summary>
    /// Adds a preview button that hides everything the popup contains so far, so call it at the end of a layout. Returns the
    /// object that holds that content from now on.
    /// </summary>
    public static SceneObject AddPreviewButton(this PopupBase popup)
    {
        var content = popup.Object.AddFilled("Content");
        while (popup.Object.Children[0] is var child && child != content) child.SetParent(content);
        // Not mirrored in right-to-left languages, so that the button is always in the same corner.
        var corner = popup.Object.AddFilled("Corner");
        corner.Add<ReadingOrder>().Follows = false;
        var button = corner.AddIconButton("Preview", 32, 1760, 120, 128);
        button.Object.Name = "Preview";
        var tip = corner.AddText(Localization.Get("PreviewButton_HoldToLook"), 172, 1790, 560, 60, Letters.Bright(40));
        tip.Object.PutAt(172, 1790, tip.PreferredWidth, 60);
        button.Object.Add<PreviewButton>().Build(content.Add<OpacityGroup>());
        return content;
    }
}
