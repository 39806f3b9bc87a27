namespace WindingKeep.Units;

/// <summary>A boss whose trick comes half a second after its gesture, in real time. It comes even if the boss is dead by then.</summary>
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

/// <summary>Moves the towers to each other's places at random.</summary>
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

    /// <summary>Shows how a tower flies to its new place, so that the player finds it again.</summary>
    static void LetFly(TowerController tower, Vector3 from)
    {
        var to = tower.Position;
        tower.Position = from;
        Tween.MoveTo(tower.Object, to, FlightSeconds).Ease(Ease.InOutCubic);
    }
}

/// <summary>Hides the tower with the highest level until the wave ends.</summary>
public sealed class JokerCorrupted : Trickster
{
    protected override void Trick(BattlefieldController board)
    {
        if (board._listTowerController.GetTowerHigestLevelNotVanish() is not { isVanish: false } best) return;
        BoardEffects.Show(BoardEffects.Puff, best.Position);
        board.OnTowerGetVanish([best]);
    }
}
