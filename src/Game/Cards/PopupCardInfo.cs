namespace WindingKeep.Cards;

/// <summary>
/// The page of one tower: its numbers, masteries and skins. Here the player levels up the card and chooses it for the deck. The layout
/// is in <c>.Layout.cs</c>.
/// </summary>
public sealed partial class PopupCardInfo : Popup<PopupCardInfo>
{
    public const int Stats = 0, Mastery = 1, Skins = 2;

    TowerData towerData = null!;
    TowerConfigInfo towerConfig = null!;
    QualityInfo quality = null!;
    bool canShowUse = true, isPreview;

    /// <summary>
    /// The account whose masteries, skins and talents count. A preview uses an empty one, because only the card of the other player is
    /// known.
    /// </summary>
    UserInfo Owner => isPreview ? new UserInfo() : UserInfo.Current;

    /// <summary>Opens the page. A preview shows a card that isn't the player's own, so nothing can be done with it.</summary>
    /// <param name="tabIndex">Stats, Mastery or Skins.</param>
    public static PopupCardInfo Creat(TowerData towerData, int tabIndex = Stats, bool isPreview = false, bool canShowUseBtn = true)
    {
        var popup = Open();
        (popup.canShowUse, popup.isPreview) = (canShowUseBtn, isPreview);
        popup.LoadPopup(towerData);
        popup.tabs.Selected = tabIndex;
        return popup;
    }

    /// <summary>Shows the card again after the account has changed.</summary>
    public void ReLoadPopup()
    {
        if (UserInfo.Current.FindTower(towerData.codeName) is { } card) LoadPopup(card);
    }

    void LoadPopup(TowerData card)
    {
        towerData = card;
        towerConfig = ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName) ?? throw new ArgumentException($"There is no tower {card.codeName}");
        quality = ConfigManager.towerConfig.GetQuality(towerConfig.cardQuality)!;
        panel.TitleText = Localization.Get(towerConfig.towerName);
        panel.Ribbon!.Colour = Tint.RibbonOf(quality.cardQuality);
        (cardQualityBGImg.Colour, levelCard.Object.Parent!.Get<Image>()!.Colour) = (quality.cardQuality, quality.cardQuality);
        qualityText.Text = Localization.Get($"Rarity_{quality.cardQuality}");
        levelCard.Text = $"{Localization.Get("Level")} {card.towerCardLevel}";
        ShowTower(ConfigManager.GetTowerPicture(card.codeName, card.skinName));
        description.Text = Localization.Get(card.codeName + "TowerDescription");
        LoadAttribute();
        var account = Owner;
        locks[0].Object.SetActive(towerData.towerCardLevel <= 0 || account.IsLockedEventMode(EventModeType.Mastery));
        locks[1].Object.SetActive(!account.IsUnlockHeroSkin());
        var canLearn = !isPreview && TowerCard.CanLearn(towerConfig, towerData, quality);
        masteryNotice.ShowAlert(canLearn);
        lesson.Object.SetActive(!canLearn && !isPreview && TowerCard.HasLesson(towerConfig, towerData, quality));
        ShowTab(jumps: false);
        criticalRateText.Text = Localization.Format("Critical Rate: {0:0.##}%", account.GetCritRate());
        criticalDamageText.Text = Localization.Format("Critical Damage: {0:##}%", account.GetCritDamage());
    }

    /// <summary>Opens a tab, or tells why it is locked. In a preview nothing is said.</summary>
    void OnTab(int tab)
    {
        if (WhyClosed(tab) is not { } reason)
        {
            ShowTab(jumps: true);
            return;
        }
        if (!isPreview) PopupMessage.Create(MessagePopupType.TEXT, reason);
        tabs.Selected = Stats;
    }

    string? WhyClosed(int tab)
    {
        var feature = tab == Mastery ? EventModeType.Mastery : EventModeType.Skin;
        if (tab != Stats && Owner.IsLockedEventMode(feature)) return Localization.Format(feature + "Locked", ConfigManager.GetChapterUnLockEventMode(feature));
        if (tab != Mastery) return null;
        if (towerData.towerCardLevel <= 0) return Localization.Get("MasteryHeroLocker");
        return towerConfig.masteryAttributesLeft is { Count: > 0 } ? null : Localization.Get("NoMastery");
    }

    void ShowTab(bool jumps)
    {
        statTab.SetActive(tabs.Selected == Stats);
        masteryTab.SetActive(tabs.Selected == Mastery);
        skinTab.SetActive(tabs.Selected == Skins);
        if (tabs.Selected == Mastery) masteryContainerControler.LoadMastery(towerConfig, quality, towerData, jumps);
        if (tabs.Selected == Skins) skinContainerController.LoadSkin(towerData);
        BarAbove = tabs.Selected == Mastery ? BarState.Rune : BarState.Shard;
        ShowProgress();
    }

    void ShowProgress()
    {
        var (account, need) = (UserInfo.Current, towerConfig.CardsForNextLevel(towerData.towerCardLevel));
        var canAct = towerData.towerCardLevel > 0 && !isPreview && tabs.Selected == Stats;
        cardCountSlider.ShowCount(towerData.currentTowerCards, need);
        upArrow.Object.SetActive(need > 0 && towerData.currentTowerCards >= need);
        upgradeBtn.Object.SetActive(canAct);
        useBtn.Object.SetActive(canAct && canShowUse);
        var isInDeck = account.IsInCurrentDeck(towerData.codeName);
        (useBtn.Text, useBtn.Interactable) = (Localization.Get(isInDeck ? "PopupCardInfo_InDeck" : "Btn_Use"), !isInDeck);
        upgradeBtn.SubLabel!.Text = need > 0 ? WritePrice() : Localization.Get("Max");
        invitation.Enabled = TowerCard.CanGrow(towerConfig, towerData);
        upgradeBtn.Colour = invitation.Enabled ? Tint.Yellow : Tint.Grey;
        var aside = ReadingOrder.IsMirrored(panel.Object) ? -ButtonAside : ButtonAside;
        PopupPanel.StandOnEdge(useBtn, -aside);
        PopupPanel.StandOnEdge(upgradeBtn, useBtn.Object.Active ? aside : 0);
    }

    string WritePrice()
    {
        var (gold, shards) = Price();
        var text = ConfigManager.GetIconTMP_SpriteAndValue(RewardChung.GOLD, gold, true, "", false);
        return shards > 0 ? $"{text} {ConfigManager.GetIconTMP_SpriteAndValue(RewardChung.SHARD, shards, true, "", false)}" : text;
    }

    (long Gold, long Shards) Price() => (towerConfig.requireGoldPerLevel[towerData.towerCardLevel], towerConfig.requireShardPerLevel[towerData.towerCardLevel]);

    /// <summary>
    /// Levels up the card. If something is missing, only the first thing is told, in the order in which players should get it: shards,
    /// gold, cards.
    /// </summary>
    public void Upgrade()
    {
        if (towerConfig.CardsForNextLevel(towerData.towerCardLevel) == 0)
        {
            PopupMessage.Say("Max");
            return;
        }
        var (client, (gold, shards)) = (GameClient.Instance!, Price());
        if (!client.VerifyEnoughShard((int)shards, true) || !client.VerifyEnoughGold(gold, true)) return;
        if (TowerCard.CanGrow(towerConfig, towerData))
        {
            client.RequestUpgradeCardlevel(towerConfig.codeName);
            KorvanTarvikSDKInit.Spent("upgradeHero", "level", "gold", gold);
            KorvanTarvikSDKInit.Spent("upgradeHero", "level", "shard", shards);
            KorvanTarvikSDKInit.Spent("upgradeHero", "level", "card_" + towerConfig.cardQuality, towerConfig.CardsForNextLevel(towerData.towerCardLevel));
        }
        else PopupConfirm.Create(Localization.Get("Need more cards!"), client.GoToShopChest, hasNoBtn: true, accept_label: Localization.Get("BtnQuestGuide"));
    }

    public void Use()
    {
        GroupCard.Instance?.UseCard(towerConfig, towerData);
        OnCloseBtnClick(true);
    }

    /// <summary>Refreshes the deck editor, which may lie below this popup and shows the card too.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        PopupChonDoiHinh.Instance?.LoadTowerInDeck();
        PopupChonDoiHinh.Instance?.LoadListCardLevel();
        base.OnCloseBtnClick(playSound);
    }
}
