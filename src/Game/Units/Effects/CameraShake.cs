using System.Numerics;

namespace WindingKeep.Units;

/// <summary>The ground trembles when something big falls. Rules and picking don't feel it.</summary>
static class CameraShake
{
    const float Strength = 16, Seconds = 0.7f, WavesX = 11, WavesY = 13;

    public static void Begin(BattleController battle)
    {
        var camera = battle.World.Camera;
        Tween.Share(battle, Seconds, t => camera.Shake = new Vector2(MathF.Sin(t * WavesX * MathF.PI), MathF.Sin(t * WavesY * MathF.PI)) * Strength * (1 - t))
            .Ease(Ease.Linear).InRealTime();
    }
}
