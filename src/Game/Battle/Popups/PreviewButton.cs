namespace WindingKeep.Battle;

/// <summary>
/// As long as it is held, towers show what their next tier brings. Where it covers the battle, the popup is out of the way too.
/// </summary>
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
    /// <summary>For the end of a layout: hides all that the popup consists of so far. The answer is what holds it from now on.</summary>
    public static SceneObject AddPreviewButton(this PopupBase popup)
    {
        var content = popup.Object.AddFilled("Content");
        while (popup.Object.Children[0] is var child && child != content) child.SetParent(content);
        // Always in the same corner, whatever stands above it.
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
