namespace WindingKeep.Battle;

/// <summary>Opens what belongs to an offer between two waves.</summary>
static class OfferPopups
{
    public static void Show(BattleOffer offer)
    {
        switch (offer)
        {
            case DropOffer drop: PopupDropItem.Create(drop); break;
            case MerchantOffer merchant: PopupMerchantItem.Create(merchant); break;
            case ForgeOffer forge: PopupForgeItem.Create(forge); break;
            // Without a popup the player still gets what an offer gives for nothing, and the next wave comes.
            default: offer.Close(); break;
        }
    }
}
