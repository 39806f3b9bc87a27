namespace WindingKeep.Interface.Kit;

/// <summary>How a popup comes and goes, in real time: the ground darkens, the panel grows, and both fade quickly.</summary>
public sealed class PopupMotion : Component
{
    const float GroundSeconds = 0.15f, PanelSeconds = 0.25f, LeaveSeconds = 0.12f, FirstScale = 0.85f;

    public Shade? Ground { get; set; }
    public SceneObject? Panel { get; set; }

    protected override void OnEnable() => Come();

    /// <summary>Also for what is shown later than its popup.</summary>
    public void Come()
    {
        if (Ground is { } ground) Tween.To(this, 0, ground.Opacity, GroundSeconds, o => ground.Opacity = o).Ease(Ease.Linear).InRealTime();
        if (Panel is not { } panel) return;
        panel.LocalScale = new Vector3(FirstScale);
        Tween.ScaleTo(panel, 1, PanelSeconds).Ease(Ease.OutBack).InRealTime();
    }

    /// <summary>The popup is closed; only its picture stays for a moment, and nobody can press it.</summary>
    public void Leave()
    {
        var picture = Object.Parent!.CreateChild("Leaving");
        picture.Add<Rect>().Fill();
        picture.SiblingIndex = Object.SiblingIndex;
        var group = picture.Add<OpacityGroup>();
        group.Interactable = false;
        while (Object.Children.Count > 0)
        {
            var child = Object.Children[0];
            Silence(child);
            child.SetParent(picture);
        }
        Tween.To(group, 1, 0, LeaveSeconds, o => group.Opacity = o).Ease(Ease.InQuad).InRealTime().OnDone(picture.Destroy);
        if (Panel is { } panel && panel != null) Tween.ScaleTo(panel, FirstScale, LeaveSeconds).Ease(Ease.InQuad).InRealTime();
    }

    /// <summary>By number: a component that is switched off may take things away.</summary>
    static void Silence(SceneObject thing)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is var component and not (Graphic or IDrawGroup or Rect)) component.Enabled = false;
        for (var i = 0; i < thing.Children.Count; i++) Silence(thing.Children[i]);
    }
}
