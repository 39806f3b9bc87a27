namespace WindingKeep.Events;

/// <summary>The calendar of all live events.</summary>
public class ProgrammeConfig
{
    public List<RegularEvent<ServerEventConfig>> Festivals = [];
    public List<RegularEvent<ServerDapTrungEventConfig>> Eggs = [];
    public List<RegularEvent<ServerPurchaseEventConfig>> Patrons = [];
    public List<RegularEvent<ServerManualOfferStoreConfig>> Workshops = [];
    /// <summary>Exactly one pass has to be open at any time, because an account holds only one.</summary>
    public List<RegularEvent<ServerBattlePassConfig>> Passes = [];
}

/// <summary>An event that comes back regularly.</summary>
public class RegularEvent<T> where T : LiveEvent
{
    public string Name = "";
    /// <summary>
    /// All in days: Begins is the start of the first round, counted from the calendar's first day, Every the length of the cycle, and
    /// Days how long the event runs.
    /// </summary>
    public int Begins, Every, Days;
    /// <summary>The rounds use these designs in turn.</summary>
    public List<T> Designs = [];
}
