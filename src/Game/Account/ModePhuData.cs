namespace WindingKeep.Account;

/// <summary>A player's progress in a side mode.</summary>
public class ModePhuData
{
    public string modePhuName = "";
    public bool canUnlock;
    public bool payPlay;
    /// <summary>Tries used today.</summary>
    public int numPlay;
}
