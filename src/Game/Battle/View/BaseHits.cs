using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>Whenever the base loses lives, stones fly and the picture shakes for a moment.</summary>
sealed class BaseHits(World world)
{
    const float Seconds = 0.35f, Strength = 12, TurnsPerSecond = 13;

    int lives;
    double since = double.NegativeInfinity;

    public void Follow(BattlefieldController board)
    {
        var now = BattleController.Instance!.bloodController.CurrentBlood;
        if (now < lives && board._blockEnd is { } hit)
        {
            since = world.Time.GameTime;
            BoardEffects.Show(BoardEffects.BaseHit, hit);
        }
        lives = now;
        Shake((float)(world.Time.GameTime - since));
    }

    void Shake(float passed)
    {
        var left = 1 - passed / Seconds;
        world.Camera.Shake = left <= 0 ? Vector2.Zero : Strength * left * left * new Vector2(MathF.Sin(passed * TurnsPerSecond * MathF.Tau), MathF.Cos(passed * TurnsPerSecond * 0.8f * MathF.Tau));
    }
}
