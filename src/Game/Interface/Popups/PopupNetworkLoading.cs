namespace Tarvik.GUI;

/// <summary>Blocks everything while the server is asked. It becomes visible only when the answer takes a moment.</summary>
public sealed class PopupNetworkLoading : Popup<PopupNetworkLoading>
{
    OpacityGroup groupLoading = null!;
    Label lbLoading = null!;

    public static readonly Template Template = Define(popup =>
    {
        // Modal, so that the back key can't change anything while a request is running.
        popup.isModal = true;
        popup.lbLoading = AddOverlay(popup.Object);
        popup.groupLoading = popup.lbLoading.Object.Parent!.Add<OpacityGroup>();
    });

    /// <summary>Adds a dark ground, a turning sign, and the label for a sentence, which it returns.</summary>
    internal static Label AddOverlay(SceneObject popup)
    {
        var shown = popup.AddFilled("Shown");
        shown.Layer = ObjectLayer.Hover;
        var ground = shown.Add<Shade>();
        (ground.Colour, ground.Opacity, ground.CatchesPointer) = (Ink.Ground, 0.8f, true);
        shown.AddSpinner(540, 900, 200);
        return shown.AddText("", 60, 1016, 960, 100, Letters.Bright(50));
    }

    /// <summary>Returns null in a game without an interface, where there is nothing to block.</summary>
    public static PopupNetworkLoading? Create(string text, float delayShow = 0.3f, float transitionTime = 0.5f)
    {
        if (PopupManager.instance is null) return null;
        var overlay = OpenAgain();
        overlay.MakePopupToTop();
        overlay.lbLoading.Text = text;
        Tween.StopAll(overlay);
        overlay.groupLoading.Opacity = 0;
        Tween.To(overlay, 0, 1, transitionTime, o => overlay.groupLoading.Opacity = o).Ease(Ease.Linear).After(delayShow).InRealTime();
        return overlay;
    }

    public static void Dismiss() => CloseInstance();
}
