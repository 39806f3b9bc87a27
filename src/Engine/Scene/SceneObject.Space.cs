/*
 * Holds an object's local position, rotation and scale, and derives its place in the world from
 * these and its parents. The world matrix is cached: a changed local value marks the object and
 * its subtree as moved, and the next read of WorldMatrix computes it again, going up through the
 * parents as far as needed. Setters for world values convert them to local ones.
 */
namespace WindingKeep.Engine;

public sealed partial class SceneObject
{
    const float DegreesToRadians = MathF.PI / 180;

    Matrix4x4 toWorld = Matrix4x4.Identity;
    bool moved = true;

    public Vector3 LocalPosition { get; set => Change(ref field, value); }

    /// <summary>Degrees around the x, y and z axes.</summary>
    public Vector3 LocalRotation { get; set => Change(ref field, value); }

    public Vector3 LocalScale { get; set => Change(ref field, value); } = Vector3.One;

    void Change(ref Vector3 field, Vector3 value)
    {
        if (field == value) return;
        field = value;
        MarkMoved();
    }

    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (!moved) return toWorld;
            var local = LocalMatrix;
            // Vectors are multiplied from the left here, so the local matrix acts first and the
            // parent's after it.
            toWorld = Parent is null ? local : local * Parent.WorldMatrix;
            moved = false;
            return toWorld;
        }
    }

    Matrix4x4 LocalMatrix
    {
        get
        {
            var matrix = Matrix4x4.CreateScale(LocalScale);
            if (LocalRotation != Vector3.Zero) matrix *= Matrix4x4.CreateFromQuaternion(ToQuaternion(LocalRotation));
            // Set last, so that the object's own scale and rotation do not act on its position.
            matrix.Translation = LocalPosition;
            return matrix;
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    /// <summary>Degrees in the world. Correct only as long as parents turn around a single axis, as they do in this game.</summary>
    public Vector3 Rotation
    {
        get => Parent is null ? LocalRotation : LocalRotation + Parent.Rotation;
        set => LocalRotation = Parent is null ? value : value - Parent.Rotation;
    }

    /// <summary>The size in the world along each of the object's own axes.</summary>
    public Vector3 Scale => Parent is null ? LocalScale : LocalScale * Parent.Scale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, ToQuaternion(Rotation));

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    /// <summary>
    /// A matrix without an inverse, as with a scale of 0 on one axis, gives zero.
    /// </summary>
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(WorldMatrix, out var back) ? Vector3.Transform(world, back) : Vector3.Zero;

    /// <summary>
    /// SetParent reads the world values under the old parent and calls this once the new one is in
    /// place, so the conversions go through the new parent.
    /// </summary>
    void PlaceInWorld(Vector3 position, Vector3 rotation, Vector3 scale)
    {
        Rotation = rotation;
        var above = Parent?.Scale ?? Vector3.One;
        LocalScale = new Vector3(Share(scale.X, above.X), Share(scale.Y, above.Y), Share(scale.Z, above.Z));
        Position = position;
    }

    /// <summary>
    /// A world scale of 6 under a parent scale of 2 gives 3; a parent scale of 0 gives 0 instead of
    /// infinity.
    /// </summary>
    static float Share(float whole, float part) => part == 0 ? 0 : whole / part;

    void MarkMoved()
    {
        // A marked object has its whole subtree marked, because reading a child's matrix brings
        // its parents up to date first. Several changes between two reads therefore walk the
        // subtree only once.
        if (moved) return;
        moved = true;
        foreach (var child in children) child.MarkMoved();
    }

    static Quaternion ToQuaternion(Vector3 degrees)
    {
        var r = degrees * DegreesToRadians;
        // The arguments are yaw, pitch and roll, hence the order y, x, z.
        return Quaternion.CreateFromYawPitchRoll(r.Y, r.X, r.Z);
    }
}
