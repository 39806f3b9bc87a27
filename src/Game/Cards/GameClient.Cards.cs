/*
 * Sends the player's changes to cards, decks, mastery, skins and talents through Ask and handles
 * the answers. Except for the shard conversion, each callback passes the answer's account to
 * UpdateUserInfo first and only then refreshes popups or plays a sound. Popups and the card place
 * are reached through Instance with a null check, since they may be gone when the answer comes.
 * The conversion shows its reward first and refreshes the shard popup once that is closed.
 */
using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestUpgradeCardlevel(string codeName) => Ask(CardRequests.LevelUp, new UpgradeTowerRequest { towerCodeName = codeName }, answer =>
    {
        // Must come first, since the search for the card below reads UInfo.
        UpdateUserInfo(answer.UInfo);
        PopupCardInfo.Instance?.ReLoadPopup();
        // The level-up popup needs both the tower's design and the owned card, so it stays away if
        // either is unknown.
        if (ConfigManager.towerConfig.GetTowerConfigInfor(codeName) is { } design && UInfo.FindTower(codeName) is { } card) PopupCardLevelUp.Creat(design, card);
    }, showLoading: true);

    public void RequestChangeTowerInDeck(int deckId, IReadOnlyList<string> towerCodeNames, bool showLoading) =>
        Ask(CardRequests.ChangeDeck, new ChangeTowerInDeckRequest { deckId = deckId, towerCodeName = [.. towerCodeNames] }, answer =>
        {
            UpdateUserInfo(answer.UInfo);
            // Ends the replacing only after the account is updated, because LoadTowerInDeck lets a
            // new card fly in only while replacing is on.
            GroupCard.Instance?.DoneReplace();
        }, showLoading: showLoading);

    public void RequestUpgradeMastery(string towerCodeName, MasteryAttribute mastery) =>
        Ask(CardRequests.LearnMastery, new UpgradeMasteryRequest { codeName = towerCodeName, masteryAttribute = mastery }, answer =>
        {
            UpdateUserInfo(answer.UInfo);
            PopupCardInfo.Instance?.ReLoadPopup();
            QuarnTools.PlaySound("upgrade_power");
        }, showLoading: true);

    /// <summary>An empty name takes the skin off.</summary>
    public void RequestEquipTowerSkin(string towerCodeName, string skin) =>
        Ask(CardRequests.WearSkin, new EquipTowerSkinRequest { towerCodeName = towerCodeName, skin = skin }, TakeSkins, showLoading: true);

    public void RequestBuyTowerSkinByGem(string skin) => Ask(CardRequests.BuySkin, new BuyTowerSkinRequest { skin = skin }, TakeSkins, showLoading: true);

    /// <summary>
    /// Shared by wearing and buying a skin.
    /// </summary>
    void TakeSkins(UserInfoResponse answer)
    {
        UpdateUserInfo(answer.UInfo);
        PopupCardInfo.Instance?.ReLoadPopup();
    }

    public void RequestUpgradeTalent(TalentInfo data) => Ask(CardRequests.LearnTalent, new TalentInfoRequest { talentInfo = data }, answer =>
    {
        UpdateUserInfo(answer.UInfo);
        QuarnTools.PlaySound("upgrade_power");
    }, showLoading: true);

    /// <summary>The shards enter the account when the player has seen them.</summary>
    public void RequestConvertCardLegendaryToShard(string codename, int count) =>
        Ask(CardRequests.ConvertToShards, new ConvertLegendaryShardRequest { towerCodeName = codename, count = count }, answer =>
            PopupNhanThuongChung.Create(answer.UInfo, answer.reward ?? new GeneralReward(), "convert_legend").onPopupClosed += () =>
                PopupLegendaryShardLab.Instance?.RefeshTowerCardData(codename), showLoading: true);
}
