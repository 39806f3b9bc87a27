namespace WindingKeep.Units;

/// <summary>Shakes the picture of the board when something big falls or the base is hit. Rules and picking don't notice it.</summary>
static class CameraShake
{
    const float WavesPerSecondX = 15.7f, WavesPerSecondY = 18.6f;

    /// <param name="strength">In canvas units.</param>
    public static void Begin(Component owner, float strength = 16, float seconds = 0.7f)
    {
        var camera = owner.World.Camera;
        Tween.Share(owner, seconds,
            t => camera.Shake = new Vector2(MathF.Sin(t * seconds * WavesPerSecondX * MathF.PI), MathF.Sin(t * seconds * WavesPerSecondY * MathF.PI)) * strength * (1 - t))
            .Ease(Ease.Linear).InRealTime();
    }
}
