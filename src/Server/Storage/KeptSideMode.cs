namespace WindingKeep.Server;

/// <summary>The side mode that was played last. Whoever asks again for its prize gets the same answer, and nothing more.</summary>
public sealed class KeptSideMode
{
    public string Id = "";
    public BattleMode Mode;
    public GeneralReward? Paid;
}
