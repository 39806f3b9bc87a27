/*
 * Ties the name of each collection and talent request to the types of its message and its answer.
 * The methods in CardsCalls pass these to the client's Ask, so the types here decide what they
 * must send and what their handlers receive.
 */
namespace WindingKeep.Cards;

/// <summary>The requests of the collection and the talents.</summary>
public static class CardRequests
{
    public static readonly Request<UpgradeTowerRequest, UserInfoResponse> LevelUp = new("LevelUpCardRequest");
    public static readonly Request<ChangeTowerInDeckRequest, UserInfoResponse> ChangeDeck = new("RequestChangeTowerInDeck");
    /// <summary>
    /// Its answer also carries a reward, which may be null.
    /// </summary>
    public static readonly Request<ConvertLegendaryShardRequest, ConvertLegendaryShardResponse> ConvertToShards = new("RequestConvertCardLegendaryToShard");
    public static readonly Request<UpgradeMasteryRequest, UserInfoResponse> LearnMastery = new("UpgradeMasteryRequest");
    public static readonly Request<EquipTowerSkinRequest, UserInfoResponse> WearSkin = new("EquipSkinRequest");
    public static readonly Request<BuyTowerSkinRequest, UserInfoResponse> BuySkin = new("BuySkinByGemRequest");
    public static readonly Request<TalentInfoRequest, TalentInfoResponse> LearnTalent = new("UpgradeTalent");
}
