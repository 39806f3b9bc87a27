namespace WindingKeep.Server;

/// <summary>An event of each kind that is not open now, with all that the player had reached and bought in it.</summary>
public sealed class KeptEvents
{
    public GamerEventData? Festival;
    public GamerDapTrungEventData? House;
    public GamerPurchaseEventData? Patron;
    public GamerManualOfferStoreData? Workshop;
    public GamerBattlePassData? Pass;
}
