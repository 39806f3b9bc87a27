/*
 * Each update blends two sets of angles, either number by number or as quaternions that are turned
 * back into degrees. ToQuaternion and ToDegrees must keep the same axis order, since each undoes
 * the other.
 */
namespace Tarvik.GUI;

/// <summary>Turns an object. The ends are degrees around the axes.</summary>
public sealed class TweenRotation : ValueTweener<Vector3>
{
    const float Degrees = 180 / MathF.PI;

    /// <summary>Takes the shortest way, instead of changing each angle by itself.</summary>
    public bool quaternionLerp { get; set; }

    public override Vector3 value
    {
        get => Object.LocalRotation;
        set => Object.LocalRotation = value;
    }

    /// <summary>
    /// From 350 to 10 degrees around Y, the plain blend is at 180 halfway, the quaternion one at 0.
    /// </summary>
    protected override void OnUpdate(float factor, bool isFinished) =>
        value = quaternionLerp ? ToDegrees(Quaternion.Slerp(ToQuaternion(from), ToQuaternion(to), factor)) : from + (to - from) * factor;

    public static TweenRotation? Begin(SceneObject target, float duration, Vector3 degrees) => Begin<TweenRotation>(target, duration, degrees);

    static Quaternion ToQuaternion(Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(degrees.Y / Degrees, degrees.X / Degrees, degrees.Z / Degrees);

    /// <summary>
    /// Rounding can push the sine just past 1, where Asin would return NaN, hence the clamp.
    /// </summary>
    static Vector3 ToDegrees(Quaternion q) => Degrees * new Vector3(
        MathF.Asin(Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1)),
        MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
        MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)));
}
