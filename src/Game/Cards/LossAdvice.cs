namespace WindingKeep.Cards;

/// <summary>Advises the player after a defeat what would help. Only advice that the player can afford right now is given.</summary>
public static class LossAdvice
{
    static readonly HintType[] all = [HintType.UpgradeCard, HintType.UpgradeTalent, HintType.UpgradeMastery, HintType.ChangeDeck];

    /// <summary>Shows the planned advice, or another one that can be followed now, and leads to where the player can follow it.</summary>
    public static void Show(HintType planned)
    {
        var advice = Of(planned);
        if (PopupSmartHint.Creat(advice, null) is { } hint) hint.Followed += () => Lead(advice);
    }

    /// <summary>
    /// Returns the planned advice if it can be followed now, else another one that can, else None. Changing the deck needs an owned tower
    /// outside of it.
    /// </summary>
    public static HintType Of(HintType planned) => all.Prepend(planned).FirstOrDefault(CanFollow);

    static bool CanFollow(HintType advice) => advice switch
    {
        HintType.UpgradeCard => Cards.Any(static card => TowerCard.CanGrow(card.Design, card.Own)),
        HintType.UpgradeTalent => !UserInfo.Current.IsLockedEventMode(EventModeType.Talent)
            && UserInfo.Current.talentData?.talentInfos.Exists(static talent => TalentItemAvatar.CanLearn(talent.codeName, talent.currentLv)) == true,
        HintType.UpgradeMastery => Learner is not null,
        HintType.ChangeDeck => Cards.Any(static card => !UserInfo.Current.IsInCurrentDeck(card.Own.codeName)),
        // These two only tell where something can be found, so they always apply.
        HintType.HintRune or HintType.HintShard => true,
        _ => false,
    };

    /// <summary>Opens the deck editor or the tower's mastery page, which the player would otherwise have to find from the collection.</summary>
    static void Lead(HintType advice)
    {
        if (advice == HintType.ChangeDeck) PopupChonDoiHinh.Creat(UserInfo.Current.GetCurrentDeck());
        if (advice == HintType.UpgradeMastery && Learner is { } card) PopupCardInfo.Creat(card, PopupCardInfo.Mastery);
    }

    /// <summary>A tower that can learn a mastery, preferably one of the current deck. Null when there is none.</summary>
    static TowerData? Learner => Cards.Where(static card => TowerCard.CanLearn(card.Design, card.Own, ConfigManager.towerConfig.GetQuality(card.Design.cardQuality)!))
        .Select(static card => card.Own).OrderByDescending(static card => UserInfo.Current.IsInCurrentDeck(card.codeName)).FirstOrDefault();

    static IEnumerable<(TowerConfigInfo Design, TowerData Own)> Cards =>
        from own in UserInfo.Current.listTower ?? []
        where own.towerCardLevel > 0 && ConfigManager.towerConfig.GetTowerConfigInfor(own.codeName) is not null
        select (ConfigManager.towerConfig.GetTowerConfigInfor(own.codeName)!, own);
}
