namespace WindingKeep.Duels;

/// <summary>Collects what need not leave at once, and sends it in one parcel now and then. Of each enemy's moves only the latest counts.</summary>
public sealed class PvpNetPackAction(BattlePvpClient client)
{
    readonly List<PvPAction> queueAction = [];
    readonly Dictionary<int, PvPAction> lastMoveAction = [];
    readonly SortedList<int, PvPAction> queueList = [];

    float tickSendMsg;

    /// <summary>Fills up a parcel. Nobody reads it.</summary>
    public static PvPAction RESERVED_ACT => new() { action = ENetAction.RESERVED };

    public void QueueAction(PvPAction action)
    {
        action.gid = client.GID;
        if (action.action != ENetAction.MOVE_UNIT || NetAction.Read(action) is not NetAction.MoveUnit { ID: var unit }) queueAction.Add(action);
        else if (!lastMoveAction.TryGetValue(unit, out var held) || held.id < action.id) lastMoveAction[unit] = action;
    }

    public void Clear()
    {
        queueAction.Clear();
        lastMoveAction.Clear();
        tickSendMsg = 0;
    }

    /// <summary>While there is no line, everything waits and leaves with the first parcel.</summary>
    public void Step(float realSeconds)
    {
        if (tickSendMsg > 0)
        {
            tickSendMsg -= realSeconds;
            return;
        }
        if (!client.ConnectionReady) return;
        tickSendMsg = ConfigManager.GetPvPPackActionTickTime();
        Flush();
    }

    public void Flush()
    {
        queueList.Clear();
        foreach (var action in queueAction) queueList[action.id] = action;
        foreach (var action in lastMoveAction.Values) queueList[action.id] = action;
        queueAction.Clear();
        lastMoveAction.Clear();
        if (queueList.Count > 0) client.SendPackAction(queueList.Count, Fill(queueList.Values));
    }

    /// <summary>A new array each time: the line may still write it when the next parcel is packed.</summary>
    public static PvPAction[] Fill(IList<PvPAction> actions)
    {
        var parcel = new PvPAction[BitOperations.RoundUpToPowerOf2((uint)Math.Max(1, actions.Count))];
        actions.CopyTo(parcel, 0);
        Array.Fill(parcel, RESERVED_ACT, actions.Count, parcel.Length - actions.Count);
        return parcel;
    }
}
