namespace WindingKeep.Duels;

/// <summary>What the opponent has done and this game has not repeated yet: each thing waits until the own clock has reached its time.</summary>
public sealed class PvpNetQueueController(PvpController duel)
{
    readonly List<PvPAction> queueAction = [], refused = [];

    /// <summary>Whoever comes back after a break asks for what followed.</summary>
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

    /// <summary>The whole board of the opponent comes without a sender.</summary>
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
