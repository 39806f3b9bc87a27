namespace WindingKeep.Units;

/// <summary>A trick comes half a second of the player's time after the gesture, even if the joker is dead by then.</summary>
public abstract class Trickster : SkillBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<Joker>(), EnemyTemplates.Boss<JokerCorrupted>()];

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
    const float FlightSeconds = 0.5f;

    protected override void Trick(BattlefieldController board)
    {
        var before = board._listTowerController._lisTowerController.ConvertAll(static tower => (Tower: tower, tower.Position));
        board._listTowerController.GenerateRandomPermutation();
        foreach (var (tower, from) in before)
            if (tower.Position != from) LetFly(tower, from);
    }

    /// <summary>Who has seen a tower fly finds it again.</summary>
    static void LetFly(TowerController tower, Vector3 from)
    {
        var to = tower.Position;
        tower.Position = from;
        Tween.MoveTo(tower.Object, to, FlightSeconds).Ease(Ease.InOutCubic);
    }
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
