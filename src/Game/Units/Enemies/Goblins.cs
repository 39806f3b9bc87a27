namespace WindingKeep.Units;

/// <summary>Shows dropped treasure, and takes its time to fall.</summary>
public sealed class TreasureGoblin : BotController
{
    const float DieSeconds = 1.133f;

    public override void Die(float delayTime) => base.Die(DieSeconds);
}

/// <summary>Reports what health it had left when it went.</summary>
public class GreedyGoblin : BotController
{
    public override void DespawnBot(bool countBot)
    {
        EventDispatcher.Instance.PostEvent(EventID.OnGoblinDie, currentHP);
        base.DespawnBot(countBot);
    }
}
