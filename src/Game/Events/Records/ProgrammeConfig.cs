namespace WindingKeep.Events;

/// <summary>The calendar: what is on when, for years.</summary>
public class ProgrammeConfig
{
    public List<RegularEvent<ServerEventConfig>> Festivals = [];
    public List<RegularEvent<ServerDapTrungEventConfig>> Eggs = [];
    public List<RegularEvent<ServerPurchaseEventConfig>> Patrons = [];
    public List<RegularEvent<ServerManualOfferStoreConfig>> Workshops = [];
    /// <summary>There is always exactly one.</summary>
    public List<RegularEvent<ServerBattlePassConfig>> Passes = [];
}

/// <summary>Something that comes again and again.</summary>
public class RegularEvent<T> where T : LiveEvent
{
    public string Name = "";
    /// <summary>On which day of its cycle it begins, how many days the cycle has, and for how many of them it runs.</summary>
    public int Begins, Every, Days;
    /// <summary>They take turns.</summary>
    public List<T> Designs = [];
}
