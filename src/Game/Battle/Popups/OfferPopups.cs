namespace WindingKeep.Battle;

/// <summary>Opens what belongs to an offer between two waves.</summary>
static class OfferPopups
{
    public static void Show(BattleOffer offer)
    {
        switch (offer)
        {
            // Without a popup the player still gets what an offer gives for nothing, and the next wave comes.
            default: offer.Close(); break;
        }
    }
}
