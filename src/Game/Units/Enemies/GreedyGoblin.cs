namespace WindingKeep.Units;

/// <summary>Reports what health it had left when it went. The golden one ends a tower climb when it reaches the base.</summary>
public sealed class GreedyGoblin : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<GreedyGoblin>(), EnemyTemplates.Enemy<GreedyGoblin>("GreedyGoblinLeoThap")];

    protected override void OnLeave() => EventDispatcher.Instance.PostEvent(EventID.OnGoblinDie, currentHP);
}
