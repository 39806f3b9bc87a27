namespace WindingKeep.Account;

public static partial class NewAccount
{
    /// <summary>
    /// Steps that every account goes through once, new accounts too. An account stores only how many it has behind it, so a new
    /// step belongs at the end.
    /// </summary>
    static readonly Action<UserInfo>[] steps = [SkipLessons, OpenLessons, CountPurseInCoins];

    /// <summary>Adds whatever the tables know and the account lacks. Takes nothing away.</summary>
    /// <param name="version">The number of steps that the account has behind it.</param>
    /// <returns>The number of steps that it has behind it now.</returns>
    public static int BringUpToDate(UserInfo account, int version, DateTime now)
    {
        AddRecords(account, now);
        AddCollection(account);
        AddTasks(account, now);
        AddChapters(account);
        RepairDecks(account);
        account.userLevel = account.CaculateUserLevel();
        foreach (var step in steps.Skip(version)) step(account);
        return Math.Max(version, steps.Length);
    }

    static void AddRecords(UserInfo account, DateTime now)
    {
        var gid = account.GID;
        account.gamer ??= Profile(gid, now);
        account.gamer.TheLuc!.MaxVal = ConfigManager.GetGamerTheLucMax();
        account.premiumData ??= new PremiumData { GID = gid };
        account.pocketMoney ??= new PocketMoney { GID = gid, LastDay = now.Date };
        account.adsData ??= new AdsData { GID = gid, nextResetTime = now.Date.AddDays(1) };
        account.afkRewardData ??= new AFKRewardData { GID = gid, lastClaimTime = now, lastClaimTimeExtra = now };
        account.pvpTrophy ??= new LeaderBoardTrophyData { GID = gid };
        account.userClanData ??= new UserClanData { GID = gid };
        account.ListVPTT ??= [];
        account.dailyTodays ??= [];
        account.chestDatas ??= [];
        account.botMets ??= [];
        account.loginAchievementRewards ??= [];
        account.ListMails ??= [];
        account.ListOffers ??= [];
        account.ListManulOffers ??= [];
        account.ListEvents ??= [];
        account.ListPurchaseEvents ??= [];
        account.ListDapTrungEvents ??= [];
        account.lastSeasonPVP ??= [];
    }

    /// <summary>Adds missing cards, skins and talents. The towers of the first deck start at level 1, the others at 0: not found yet.</summary>
    static void AddCollection(UserInfo account)
    {
        var gid = account.GID;
        AddMissing(account.listTower ??= [], static card => card.codeName, ConfigManager.towerConfig.towerConfigInfos, static design => design.codeName,
            name => new TowerData { GID = gid, codeName = name, towerCardLevel = ConfigManager.deckDefault.Contains(name) ? 1 : 0, skinName = "" });
        AddMissing(account.ListSkins ??= [], static skin => skin.Name, ConfigManager.heroSkinConfigs, static design => design.Key, name => new HeroSkin { GID = gid, Name = name });
        foreach (var skin in account.ListSkins)
            if (ConfigManager.heroSkinConfigs.TryGetValue(skin.Name, out var design)) skin.GemPurchase = design.GemPurchase;
        AddMissing((account.talentData ??= new TalentData { GID = gid }).talentInfos, static talent => talent.codeName,
            ConfigManager.talentConfig.talents, static design => design.codeName,
            static name => new TalentInfo { codeName = name, currentLv = -1 });
    }

    static void AddTasks(UserInfo account, DateTime now)
    {
        var gid = account.GID;
        AddMissing(account.listNhiemVu ??= [], static quest => quest.Codename, ConfigManager.nhiemVuConfig.nhiemVu.Where(static design => !design.TakesTurns()),
            static design => design.codename,
            name => new NhiemVuData { GID = gid, Codename = name });
        AddMissing(account.modePhuDatas ??= [], static mode => mode.modePhuName, UserInfo.SetDefaultModePhuData(), static design => design.modePhuName,
            static name => new ModePhuData { modePhuName = name });
        Lengthen((account.growthInfor ??= new ChapterGrowthInfor { GID = gid, nameGrowthFund = "" }).isChapterClamp, ConfigManager.chapterGrowthFund.chapterGrowths.Count);
        var (road, length) = (account.rewardTrophy ??= TrophyRoad(gid, now), ConfigManager.trophyConfig.listTrophyRequire.Length);
        Lengthen(road.listClaimed, length);
        Lengthen(road.listRankTruongThanhClaimed, length);
        road.towerPacks = Array.ConvertAll(ConfigManager.modPhuConfig.towerMods.beginers.FirstOrDefault()?.towerPacks ?? [], ConfigManager.pvpConfig.Even);
        account.tutorialInfors ??= new TutorialInfor(gid);

        static RewardTrophyData TrophyRoad(long gid, DateTime now) => new()
        {
            GID = gid,
            lastPVPBattle = "",
            lastTimeTicketCooldown = now,
        };
    }

    /// <summary>Adds missing levels, and opens the next chapter when the last one has been cleared.</summary>
    static void AddChapters(UserInfo account)
    {
        var chapters = account.chapterDatas ??= [];
        if (chapters.Count == 0) chapters.Add(OpenChapter(account.GID, 0));
        foreach (var chapter in chapters) AddLevels(chapter);
        if (UserInfo.HasCleared(chapters[^1])) account.OpenChapter(chapters[^1].chapterID + 1);
        UserInfo.SetUnlockModePhu(account);
    }

    static void AddLevels(ChapterData chapter)
    {
        var design = ConfigManager.chapterConfigs.Find(chapter.chapterID)?.rewardInMode ?? [];
        var reached = chapter.hardModeDatas.Length;
        if (reached < design.Length) chapter.hardModeDatas = [.. chapter.hardModeDatas, .. design[reached..].Select(static _ => new HardModeData { highestWave = -1 })];
        for (var level = 0; level < design.Length; level++) Lengthen(chapter.hardModeDatas[level].isTake, design[level].rewardInWaves.Count);
    }

    /// <summary>Replaces each tower that is no longer in the game by the player's best tower that isn't in the deck.</summary>
    static void RepairDecks(UserInfo account)
    {
        var decks = account.listDoiHinh ??= [];
        if (decks.Count == 0) decks.Add(new DoiHinhData { GID = account.GID, towerCodeNames = [.. ConfigManager.deckDefault] });
        if (account.gamer!.currentDeck < 0 || account.gamer.currentDeck >= decks.Count) account.gamer.currentDeck = 0;
        foreach (var towers in decks.Select(static deck => deck.towerCodeNames))
            for (var place = 0; place < towers.Count; place++)
                if (!Exists(towers[place])
                    && account.listTower!.Where(card => Exists(card.codeName) && !towers.Contains(card.codeName)).MaxBy(static card => card.towerCardLevel) is { } best)
                    (towers[place], best.towerCardLevel) = (best.codeName, Math.Max(1, best.towerCardLevel));

        static bool Exists(string tower) => ConfigManager.towerConfig.GetTowerConfigInfor(tower) is not null;
    }

    /// <summary>
    /// Finishes all lessons, because older games had none. <see cref="OpenLessons"/> starts them again for those who still need
    /// them.
    /// </summary>
    static void SkipLessons(UserInfo account) => account.tutorialInfors!.FinishAll();

    /// <summary>Starts the lessons for players who haven't cleared the first chapter. The others don't need them any more.</summary>
    static void OpenLessons(UserInfo account)
    {
        if (!UserInfo.HasCleared(account.chapterDatas![0])) account.tutorialInfors = new TutorialInfor(account.GID);
    }

    /// <summary>Halves the level of the starting gold: two levels that gave half a coin each have become one.</summary>
    static void CountPurseInCoins(UserInfo account)
    {
        if (account.GetTalentInfo("GoldStart") is { currentLv: > 0 } purse) purse.currentLv = (purse.currentLv + 1) / 2;
    }

    static void AddMissing<T, TDesign>(List<T> held, Func<T, string> nameOf, IEnumerable<TDesign> designs, Func<TDesign, string> nameOfDesign, Func<string, T> create)
    {
        var known = held.Select(nameOf).ToHashSet();
        held.AddRange(designs.Select(nameOfDesign).Where(known.Add).Select(create));
    }

    static void Lengthen<T>(List<T> list, int length) where T : struct
    {
        while (list.Count < length) list.Add(default);
    }
}
