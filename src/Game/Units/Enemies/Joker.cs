namespace WindingKeep.Units;

/// <summary>A trick comes half a second of the player's time after the gesture, even if the joker is dead by then.</summary>
public abstract class Trickster : SkillBoss
{
    const float TrickSeconds = 0.5f;

    protected override void CastSkill()
    {
        base.CastSkill();
        var board = battlefield;
        Delay.Real(board.Object, TrickSeconds, () =>
        {
            if (BattleController.Instance?.CheckSateDifferInWave(board) == false) Trick(board);
        });
    }

    protected abstract void Trick(BattlefieldController board);
}

/// <summary>Swaps towers.</summary>
public sealed class Joker : Trickster
{
    protected override void Trick(BattlefieldController board) => board._listTowerController.GenerateRandomPermutation();
}

/// <summary>Hides the best tower until the wave ends.</summary>
public sealed class JokerCorrupted : Trickster
{
    protected override void Trick(BattlefieldController board)
    {
        if (board._listTowerController.GetTowerHigestLevelNotVanish() is not { isVanish: false } best) return;
        BoardEffects.Show(BoardEffects.Puff, best.Position);
        board.OnTowerGetVanish([best]);
    }
}
