namespace WindingKeep.Cards;

public static class CardsCalls
{
    const float MasteryShareHeight = -550;

    extension(GameClient client)
    {
        public void RequestUpgradeCardlevel(string codeName) => client.Ask(CardRequests.LevelUp, new UpgradeTowerRequest { towerCodeName = codeName }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            PopupCardInfo.Instance?.ReLoadPopup();
            if (ConfigManager.towerConfig.GetTowerConfigInfor(codeName) is { } design && client.UInfo.FindTower(codeName) is { } card) PopupCardLevelUp.Creat(design, card);
        }, showLoading: true);

        public void RequestChangeTowerInDeck(int deckId, IReadOnlyList<string> towerCodeNames, bool showLoading, Action? onFail = null) =>
            client.Ask(CardRequests.ChangeDeck, new ChangeTowerInDeckRequest { deckId = deckId, towerCodeName = [.. towerCodeNames] }, answer =>
            {
                client.UpdateUserInfo(answer.UInfo);
                GroupCard.Instance?.DoneReplace();
            }, _ => onFail?.Invoke(), showLoading);

        /// <summary>Shows the new deck at once and saves it. If the server refuses, the old deck is shown again.</summary>
        public void SaveDeck(int deckId, IReadOnlyList<string> towerCodeNames)
        {
            var before = client.UInfo.listDoiHinh![deckId].towerCodeNames;
            Show([.. towerCodeNames]);
            client.RequestChangeTowerInDeck(deckId, towerCodeNames, true, () => Show(before));

            void Show(List<string> towers)
            {
                client.UInfo.listDoiHinh![deckId].towerCodeNames = towers;
                NetworkDataSync.SyncAll();
            }
        }

        public void RequestUpgradeMastery(string towerCodeName, MasteryAttribute mastery) =>
            client.Ask(CardRequests.LearnMastery, new UpgradeMasteryRequest { codeName = towerCodeName, masteryAttribute = mastery }, answer =>
            {
                client.UpdateUserInfo(answer.UInfo);
                PopupCardInfo.Instance?.ReLoadPopup();
                QuarnTools.PlaySound("upgrade_power");
                if (!mastery.isLeft && PopupCardInfo.Instance is not null)
                    ClanShare.Offer(MasteryShareHeight, ClanShare.Of(SrvMssType.UpgradeMasterySrvMss, ConfigManager.towerConfig.GetTowerConfigInfor(towerCodeName)?.towerName));
            }, showLoading: true);

        /// <summary>Puts a skin on a tower. An empty name takes the current skin off.</summary>
        public void RequestEquipTowerSkin(string towerCodeName, string skin) =>
            client.Ask(CardRequests.WearSkin, new EquipTowerSkinRequest { towerCodeName = towerCodeName, skin = skin }, client.TakeSkins, showLoading: true);

        public void RequestBuyTowerSkinByGem(string skin) => client.Ask(CardRequests.BuySkin, new BuyTowerSkinRequest { skin = skin }, client.TakeSkins, showLoading: true);

        void TakeSkins(UserInfoResponse answer)
        {
            client.UpdateUserInfo(answer.UInfo);
            PopupCardInfo.Instance?.ReLoadPopup();
        }

        public void RequestUpgradeTalent(TalentInfo data) => client.Ask(CardRequests.LearnTalent, new TalentInfoRequest { talentInfo = data }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            QuarnTools.PlaySound("upgrade_power");
        }, showLoading: true);

        /// <summary>
        /// Returns true when the player has enough shards. Otherwise tells the player, and with confirmToShop offers the machine that
        /// makes shards from cards.
        /// </summary>
        public bool VerifyEnoughShard(int shard, bool confirmToShop) =>
            WalletCalls.IsEnough(client.UInfo.GetCurrentShard(), shard, "Need more shards!",
                confirmToShop ? "Need more shards!" : null, static () => PopupLegendaryShardLab.Creat());

        /// <summary>Turns legendary cards into shards. The account takes them over when the player has seen them.</summary>
        /// <param name="show">Is given the action that shows the shards, and may delay it.</param>
        public void RequestConvertCardLegendaryToShard(string codename, int count, Action<Action> show, Action onFail) =>
            client.Ask(CardRequests.ConvertToShards, new ConvertLegendaryShardRequest { towerCodeName = codename, count = count }, answer => show(() =>
                PopupNhanThuongChung.Create(answer.UInfo, answer.reward ?? new GeneralReward(), "convert_legend").onPopupClosed += () =>
                    PopupLegendaryShardLab.Instance?.RefeshTowerCardData(codename)), _ => onFail(), showLoading: true);
    }
}
