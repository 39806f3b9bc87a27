namespace WindingKeep.Server;

/// <summary>One event of each kind that isn't open now, with all that the player has reached and bought in it.</summary>
public sealed class KeptEvents
{
    public GamerEventData? Festival;
    public GamerDapTrungEventData? House;
    public GamerPurchaseEventData? Patron;
    public GamerManualOfferStoreData? Workshop;
    public GamerBattlePassData? Pass;
}
