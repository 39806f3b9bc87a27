namespace WindingKeep.Duels;

/// <summary>
/// Collects the actions that need not be sent at once, and sends them together now and then. Of each enemy's moves only the
/// latest is sent.
/// </summary>
public sealed class PvpNetPackAction(BattlePvpClient client)
{
    readonly List<PvPAction> queueAction = [];
    readonly Dictionary<int, PvPAction> lastMoveAction = [];
    readonly SortedList<int, PvPAction> queueList = [];

    float tickSendMsg;

    /// <summary>An action without meaning, which fills up a parcel.</summary>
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

    /// <summary>Sends a parcel when it is time. Without a connection the actions wait for the first parcel after it.</summary>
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

    /// <summary>Copies the actions to a new array each time, because the connection may still be sending the previous one.</summary>
    public static PvPAction[] Fill(IList<PvPAction> actions)
    {
        var parcel = new PvPAction[BitOperations.RoundUpToPowerOf2((uint)Math.Max(1, actions.Count))];
        actions.CopyTo(parcel, 0);
        Array.Fill(parcel, RESERVED_ACT, actions.Count, parcel.Length - actions.Count);
        return parcel;
    }
}
