namespace WindingKeep.Server;

/// <summary>The side mode that was played last, and what it paid, so that a repeated request gets the same answer and pays nothing more.</summary>
public sealed class KeptSideMode
{
    public string Id = "";
    public BattleMode Mode;
    public GeneralReward? Paid;
}
