namespace WindingKeep.Battle;

/// <summary>Lets stones fly and shakes the picture for a moment whenever the base loses lives.</summary>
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
