namespace WindingKeep.Workbench;

/// <summary>Samples of the first days, of free gifts, and of what is announced to the player.</summary>
static class NewsSamples
{
    static UserInfo Account => GameClient.Instance!.UInfo;

    static NhiemVuData Quest(string name) => Account.listNhiemVu!.Find(quest => quest.Codename == name)!;

    /// <summary>Shows the third of the first days, with one prize taken and another one waiting.</summary>
    public static void Days()
    {
        MenuSamples.Experienced();
        (Account.gamer!.loginAchievementData!.dayLogin, Account.gamer.loginAchievementData.missionProgress) = (3, 28);
        Account.loginAchievementRewards = [new LoginAchievementRewardData { requireWave = 12 }];
        (Quest("Day3_LOGIN").Luot, Quest("Day3_LOGIN").GetReward) = (1, true);
        (Quest("Day3_COMPLETE_WAVE").Luot, Quest("Day3_UPGRADE_HERO").Luot, Quest("Day2_LOGIN").Luot) = (30, 1, 1);
        PopupLoginAchievement.Creat();
    }

    public static void Gifts(bool hasPremium)
    {
        MenuSamples.Experienced();
        if (hasPremium) UserInfo.Current.premiumData = new() { expireTime = TimeUtils.Now.AddDays(2) };
        (Quest("Ads_Gem").Luot, Quest("Ads_Rune").Luot) = (1, 3);
        PopupTongHopQuangCao.Creat();
    }

    public static void Chapter()
    {
        MenuSamples.Experienced();
        Account.tutorialInfors!.infor.ForEach(static lesson => lesson.stats = TutorialStats.Done);
        World.Current.Settings.Set("NewChapter" + Account.GID, 0);
        PopupNewChapter.Creat();
    }

    public static void Feature(FeatureType feature)
    {
        MenuSamples.Experienced();
        PopupUnlockNewFeature.Creat(feature);
    }
}
