namespace WindingKeep.Server;

/// <summary>The last event of each kind that has ended, with all that the player had reached and bought in it.</summary>
public sealed class EventsBefore
{
    public GamerEventData? Festival;
    public GamerDapTrungEventData? House;
    public GamerPurchaseEventData? Patron;
    public GamerManualOfferStoreData? Workshop;
    public GamerBattlePassData? Pass;
}
