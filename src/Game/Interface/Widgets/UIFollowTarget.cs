namespace Tarvik.GUI;

/// <summary>Keeps its object above something on the board, wherever that goes.</summary>
public sealed class UIFollowTarget : Component
{
    public SceneObject? Target { get; set; }
    /// <summary>Distance from the target, in cells of the board.</summary>
    public Vector3 DeltaOffset3D { get; set; }

    public void SetTarget(SceneObject target, Vector3 offset = default)
    {
        (Target, DeltaOffset3D) = (target, offset);
        UpdatePosition();
    }

    protected override void OnLateUpdate() => UpdatePosition();

    public void UpdatePosition()
    {
        if (Target != null) Object.Position = new Vector3(World.Camera.WorldToCanvasPosition(Target!.Position + DeltaOffset3D), 0);
    }
}
