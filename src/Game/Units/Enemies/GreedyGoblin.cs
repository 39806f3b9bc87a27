namespace WindingKeep.Units;

/// <summary>
/// Posts an event when it leaves the board, so that its rush learns what health it had left. The golden one ends a tower
/// climb when it reaches the base.
/// </summary>
public sealed class GreedyGoblin : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<GreedyGoblin>(), EnemyTemplates.Enemy<GreedyGoblin>("GreedyGoblinLeoThap")];

    protected override void OnLeave() => this.PostEvent(EventID.OnGoblinDie, this);
}
