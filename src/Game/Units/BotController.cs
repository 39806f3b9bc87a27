namespace WindingKeep.Units;

/// <summary>An enemy on a board.</summary>
public class BotController : Component
{
    public int ID { get; set; }
    public BattlefieldController battlefield { get; private set; } = null!;
    public bool IsDie { get; protected set; }

    public void AssignBattlefield(BattlefieldController board) => battlefield = board;

    /// <summary>Looks for its way anew, because the board has changed.</summary>
    public virtual void GetNewPath() { }

    public virtual void DespawnBot(bool countBot)
    {
        battlefield.RemoveBot(this);
        SimplePool.Despawn(Object);
    }
}
