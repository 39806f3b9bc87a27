namespace WindingKeep.Engine;

/// <summary>
/// A round or square area on the board plane that <see cref="Picking"/> can find. With <see cref="Watches"/> set, it also
/// reports what it begins to touch along its way, once per touch.
/// </summary>
public sealed class Collider : Component
{
    internal Vector2 Centre, Before;
    internal float Reach;
    internal bool HasBefore;
    internal readonly List<Collider> Touching = [];

    /// <summary>Radius of a circle, or half the side of a square, in the object's own units.</summary>
    public float Radius { get; set; } = 0.5f;
    public bool IsSquare { get; set; }
    public Vector3 Offset { get; set; }

    /// <summary>The layers whose colliders this one reports when it touches them.</summary>
    public LayerMask Watches { get; set; }

    protected override void OnEnable()
    {
        HasBefore = false;
        Touching.Clear();
        Place();
        World.Picking.Add(this);
    }

    protected override void OnDisable() => World.Picking.Remove(this);

    internal void Place()
    {
        var place = Offset == Vector3.Zero ? Object.Position : Object.ToWorld(Offset);
        Centre = new Vector2(place.X, place.Z);
        Reach = Radius * Object.Scale.X;
    }
}

/// <summary>Is told when the watching collider of the same object begins to touch another.</summary>
public interface ITriggerReceiver
{
    void OnTriggerEnter(Collider other);
}
