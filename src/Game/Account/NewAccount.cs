namespace WindingKeep.Account;

/// <summary>Everything that a new player owns.</summary>
public static class NewAccount
{
    public static UserInfo Create(long gid, DateTime now)
    {
        var account = new UserInfo
        {
            GID = gid,
            gamer = Profile(gid, now),
            premiumData = new PremiumData { GID = gid },
            chapterDatas = [OpenChapter(gid, 0)],
            tutorialInfors = Lessons(gid),
            listDoiHinh = [new DoiHinhData { GID = gid, towerCodeNames = [.. ConfigManager.deckDefault] }],
            listTower = Cards(gid),
            talentData = new TalentData { GID = gid, talentInfos = Talents() },
            ListSkins = Skins(gid),
            ListVPTT = [],
            modePhuDatas = UserInfo.SetDefaultModePhuData(),
            listNhiemVu = ConfigManager.nhiemVuConfig.nhiemVu.ConvertAll(quest => new NhiemVuData { GID = gid, Codename = quest.codename }),
            adsData = new AdsData { GID = gid, nextResetTime = now.Date.AddDays(1) },
            afkRewardData = new AFKRewardData { GID = gid, lastClaimTime = now, lastClaimTimeExtra = now },
            growthInfor = new ChapterGrowthInfor { GID = gid, isChapterClamp = [.. new bool[ConfigManager.chapterGrowthFund.chapterGrowths.Count]], nameGrowthFund = "" },
            pvpTrophy = new LeaderBoardTrophyData { GID = gid },
            rewardTrophy = TrophyRoad(gid, now),
            userClanData = new UserClanData { GID = gid },
            dailyTodays = [],
            chestDatas = [],
            botMets = [],
            loginAchievementRewards = [],
            ListMails = [],
            ListOffers = [],
            ListManulOffers = [],
            ListEvents = [],
            ListPurchaseEvents = [],
            ListDapTrungEvents = [],
            lastSeasonPVP = [],
        };
        Welcome(account, ConfigManager.GetWelcomeGift());
        account.userLevel = account.CaculateUserLevel();
        return account;
    }

    /// <summary>A chapter in which nothing was achieved yet, with a place for each reward of each level.</summary>
    public static ChapterData OpenChapter(long gid, int chapter) => new()
    {
        GID = gid,
        chapterID = chapter,
        hardModeDatas = Array.ConvertAll(ConfigManager.chapterConfigs.Find(chapter)?.rewardInMode ?? [],
            level => new HardModeData { highestWave = -1, isTake = [.. new bool[level.rewardInWaves.Count]] }),
    };

    /// <summary>There are none to take yet.</summary>
    static TutorialInfor Lessons(long gid)
    {
        var lessons = new TutorialInfor(gid);
        foreach (var lesson in lessons.infor) lesson.stats = TutorialStats.Done;
        return lessons;
    }

    static GamerData Profile(long gid, DateTime now)
    {
        var stamina = ConfigManager.GetGamerTheLucMax();
        return new GamerData
        {
            GID = gid,
            displayName = "",
            RegisterTime = now,
            TheLuc = new GTTG { Val = stamina, MaxVal = stamina, LastUpdate = now },
            loginAchievementData = new LoginAchievementData { RegisterTime = now },
            leoThapData = new LeoThapData { currentLeoThapGroup = "", nextFreePlayTime = now },
            offerDataForCheckOffer = [],
            saveBattleId = "",
        };
    }

    /// <summary>The towers of the first deck at their first level; the others are still to be found.</summary>
    static List<TowerData> Cards(long gid) => ConfigManager.towerConfig.towerConfigInfos.ConvertAll(tower =>
        new TowerData { GID = gid, codeName = tower.codeName, towerCardLevel = ConfigManager.deckDefault.Contains(tower.codeName) ? 1 : 0, skinName = "" });

    static List<TalentInfo> Talents() => ConfigManager.talentConfig.talents.ConvertAll(talent => new TalentInfo { codeName = talent.codeName, currentLv = -1 });

    static List<HeroSkin> Skins(long gid) =>
        [.. ConfigManager.heroSkinConfigs.Select(skin => new HeroSkin { GID = gid, Name = skin.Key, GemPurchase = skin.Value.GemPurchase })];

    static RewardTrophyData TrophyRoad(long gid, DateTime now)
    {
        var steps = ConfigManager.trophyConfig.listTrophyRequire.Length;
        return new RewardTrophyData
        {
            GID = gid,
            listClaimed = [.. new int[steps]],
            listRankTruongThanhClaimed = [.. new int[steps]],
            lastPVPBattle = "",
            lastTimeTicketCooldown = now,
            towerPacks = ConfigManager.modPhuConfig.towerMods.beginers.FirstOrDefault()?.towerPacks ?? [],
        };
    }

    static void Welcome(UserInfo account, GeneralReward gift)
    {
        var wallet = account.gamer!;
        (wallet.currentGolds, wallet.currentGems, wallet.currentShards, wallet.currentRunes) = (gift.GetGold(), gift.GetGem(), gift.GetShard(), gift.GetRune());
        foreach (var (code, count) in gift)
            if (code.StartsWith(RewardChung.ItemPrefix, StringComparison.Ordinal)) account.ListVPTT!.Add(new VPTT { GID = account.GID, Name = code, Quantity = count });
    }
}
