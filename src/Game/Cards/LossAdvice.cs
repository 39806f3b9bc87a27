namespace WindingKeep.Cards;

/// <summary>What a player can do about a defeat, and has everything for.</summary>
public static class LossAdvice
{
    static readonly HintType[] all = [HintType.UpgradeCard, HintType.UpgradeTalent, HintType.UpgradeMastery, HintType.ChangeDeck];

    /// <summary>Shows the planned advice or a better one, and leads to where it can be followed.</summary>
    public static void Show(HintType planned)
    {
        var advice = Of(planned);
        if (PopupSmartHint.Creat(advice, null) is { } hint) hint.Followed += () => Lead(advice);
    }

    /// <summary>The planned advice if it can be followed at once, else another, or none. Changing the deck costs nothing, but takes somebody who isn't in it.</summary>
    public static HintType Of(HintType planned) => all.Prepend(planned).FirstOrDefault(CanFollow);

    static bool CanFollow(HintType advice) => advice switch
    {
        HintType.UpgradeCard => Cards.Any(static card => TowerCard.CanGrow(card.Design, card.Own)),
        HintType.UpgradeTalent => !UserInfo.Current.IsLockedEventMode(EventModeType.Talent)
            && UserInfo.Current.talentData?.talentInfos.Exists(static talent => TalentItemAvatar.CanLearn(talent.codeName, talent.currentLv)) == true,
        HintType.UpgradeMastery => Learner is not null,
        HintType.ChangeDeck => Cards.Any(static card => !UserInfo.Current.IsInCurrentDeck(card.Own.codeName)),
        // They only say where something is found.
        HintType.HintRune or HintType.HintShard => true,
        _ => false,
    };

    /// <summary>Of the collection nobody can tell where mastery is, or where to begin with the deck.</summary>
    static void Lead(HintType advice)
    {
        if (advice == HintType.ChangeDeck) PopupChonDoiHinh.Creat(UserInfo.Current.GetCurrentDeck());
        if (advice == HintType.UpgradeMastery && Learner is { } card) PopupCardInfo.Creat(card, PopupCardInfo.Mastery);
    }

    /// <summary>Somebody of the team if possible.</summary>
    static TowerData? Learner => Cards.Where(static card => TowerCard.CanLearn(card.Design, card.Own, ConfigManager.towerConfig.GetQuality(card.Design.cardQuality)!))
        .Select(static card => card.Own).OrderByDescending(static card => UserInfo.Current.IsInCurrentDeck(card.codeName)).FirstOrDefault();

    static IEnumerable<(TowerConfigInfo Design, TowerData Own)> Cards =>
        from own in UserInfo.Current.listTower ?? []
        where own.towerCardLevel > 0 && ConfigManager.towerConfig.GetTowerConfigInfor(own.codeName) is not null
        select (ConfigManager.towerConfig.GetTowerConfigInfor(own.codeName)!, own);
}
