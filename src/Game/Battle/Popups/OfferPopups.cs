namespace WindingKeep.Battle;

/// <summary>Opens the popup for an offer between two waves.</summary>
static class OfferPopups
{
    public static void Show(BattleOffer offer)
    {
        switch (offer)
        {
            case DropOffer { Kind: EventTypeNum.DropItemPVP } drop: PopupDropItemPVP.Create(drop); break;
            case DropOffer drop: PopupDropItem.Create(drop); break;
            case MerchantOffer merchant: PopupMerchantItem.Create(merchant); break;
            case BuffOffer buffs: PopupBuffPassive.Create(buffs); break;
            case ForgeOffer or HatsOffer or ChallengeOffer: PopupRandomEvent.Create(offer); break;
            // Without a popup, closing the offer still gives the player what is free, and lets the next wave come.
            default: offer.Close(); break;
        }
    }

    /// <summary>Opens the offer that the wheel of fortune has announced.</summary>
    public static void ShowWon(BattleOffer offer)
    {
        switch (offer)
        {
            case ForgeOffer forge: PopupForgeItem.Create(forge); break;
            case HatsOffer hats: PopupMagicalHats.Create(hats); break;
            case ChallengeOffer challenge: PopupChallenge.Create(challenge); break;
            default: offer.Close(); break;
        }
    }
}
