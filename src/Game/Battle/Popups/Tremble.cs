namespace WindingKeep.Battle;

/// <summary>Shakes an object as after a blow, less and less, in real time.</summary>
public sealed class Tremble : Component
{
    const float Seconds = 0.9f, Degrees = 9, Swings = 5;

    protected override void OnEnable() =>
        Tween.Share(this, Seconds, t => Object.LocalRotation = new Vector3(0, 0, Degrees * (1 - t) * (1 - t) * MathF.Sin(t * Swings * 2 * MathF.PI)))
            .Ease(Ease.Linear).InRealTime();
}
