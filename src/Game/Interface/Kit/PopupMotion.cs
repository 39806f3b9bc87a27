namespace WindingKeep.Interface.Kit;

/// <summary>Animates how a popup opens and closes, in real time: the ground darkens, the panel grows, and both fade quickly.</summary>
public sealed class PopupMotion : Component
{
    const float GroundSeconds = 0.15f, PanelSeconds = 0.25f, LeaveSeconds = 0.12f, FirstScale = 0.85f;

    public Shade? Ground { get; set; }
    public SceneObject? Panel { get; set; }

    protected override void OnEnable() => Come();

    /// <summary>Plays the opening. Call it again for a panel that is shown later than its popup.</summary>
    public void Come()
    {
        if (Ground is { } ground) Tween.To(this, 0, ground.Opacity, GroundSeconds, o => ground.Opacity = o).Ease(Ease.Linear).InRealTime();
        if (Panel is not { } panel) return;
        panel.LocalScale = new Vector3(FirstScale);
        Tween.ScaleTo(panel, 1, PanelSeconds).Ease(Ease.OutBack).InRealTime();
    }

    /// <summary>Moves the graphics of a closed popup to an object of their own, which fades out and can't be pressed.</summary>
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

    /// <summary>Disables everything except the graphics. It counts by index, because a component may remove others when it is disabled.</summary>
    static void Silence(SceneObject thing)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is var component and not (Graphic or IDrawGroup or Rect)) component.Enabled = false;
        for (var i = 0; i < thing.Children.Count; i++) Silence(thing.Children[i]);
    }
}
