namespace WindingKeep.Battle;

/// <summary>Whenever the base loses lives, stones fly and the picture shakes for a moment.</summary>
sealed class BaseHits(Component view)
{
    const float Strength = 12, Seconds = 0.35f;

    int lives = Lives;

    static int Lives => BattleController.Instance!.bloodController.CurrentBlood;

    public void Follow(BattlefieldController board)
    {
        var now = Lives;
        if (now < lives && board._blockEnd is { } hit)
        {
            CameraShake.Begin(view, Strength, Seconds);
            BoardEffects.Show(BoardEffects.BaseHit, hit);
        }
        lives = now;
    }
}
