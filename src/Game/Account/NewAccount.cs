namespace WindingKeep.Account;

/// <summary>
/// Creates accounts and brings stored ones up to date. A new account is an empty one that was brought up to date, the way older
/// ones are when the tables have grown.
/// </summary>
public static partial class NewAccount
{
    public static UserInfo Create(long gid, DateTime now)
    {
        var account = new UserInfo { GID = gid };
        BringUpToDate(account, 0, now);
        Welcome(account, ConfigManager.GetWelcomeGift());
        return account;
    }

    /// <summary>Returns a chapter without progress, with a place for each reward of each level.</summary>
    public static ChapterData OpenChapter(long gid, int chapter)
    {
        var opened = new ChapterData { GID = gid, chapterID = chapter };
        AddLevels(opened);
        return opened;
    }

    static GamerData Profile(long gid, DateTime now) => new()
    {
        GID = gid,
        displayName = "",
        RegisterTime = now,
        TheLuc = new GTTG { Val = ConfigManager.GetGamerTheLucMax(), LastUpdate = now },
        loginAchievementData = new LoginAchievementData { RegisterTime = now },
        leoThapData = new LeoThapData { currentLeoThapGroup = "", nextFreePlayTime = now },
        offerDataForCheckOffer = [],
        saveBattleId = "",
    };

    static void Welcome(UserInfo account, GeneralReward gift)
    {
        var wallet = account.gamer!;
        (wallet.currentGolds, wallet.currentGems, wallet.currentShards, wallet.currentRunes) = (gift.GetGold(), gift.GetGem(), gift.GetShard(), gift.GetRune());
        foreach (var (code, count) in gift)
            if (code.StartsWith(RewardChung.ItemPrefix, StringComparison.Ordinal)) account.ListVPTT!.Add(new VPTT { GID = account.GID, Name = code, Quantity = count });
    }
}
