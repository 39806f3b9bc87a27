namespace WindingKeep.Duels;

/// <summary>Keeps the opponent's actions until the own clock has reached their time, and then repeats them.</summary>
public sealed class PvpNetQueueController(PvpController duel)
{
    readonly List<PvPAction> queueAction = [], refused = [];

    /// <summary>The time of the latest action repeated. After a lost connection the game asks for everything from then on.</summary>
    public float latestEnemyActionTime { get; private set; }

    public void Clear()
    {
        queueAction.Clear();
        latestEnemyActionTime = 0;
    }

    public void OnReceiveAction(in PvPAction action)
    {
        if (duel.IsFromOpponent(action.gid)) queueAction.Add(action);
    }

    /// <summary>Takes an action that describes the opponent's whole board. These carry no sender, so none is checked.</summary>
    public void OnReceiveBoard(in PvPAction action) => queueAction.Add(action);

    public void Step()
    {
        if (queueAction.Count == 0) return;
        refused.Clear();
        foreach (var action in queueAction)
        {
            if (!duel.ProcessNetAction(action)) refused.Add(action);
            else latestEnemyActionTime = MathF.Max(latestEnemyActionTime, action.bTime);
        }
        queueAction.Clear();
        queueAction.AddRange(refused);
    }
}
