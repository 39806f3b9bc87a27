/*
 * Checks the rules behind the red dots by calling them directly, without opening a screen. The
 * constructor loads the tables, creates account 42 and stores a value under the keys that record
 * an earlier look. Each test then sets up one part of the account and compares the answer, mostly
 * just below and at the limit.
 */
namespace WindingKeep.Tests;

/// <summary>The red dots on the main screen, for a player who has opened everything before.</summary>
public sealed class HomeAlertTests : WorldFixture
{
    readonly UserInfo account;

    public HomeAlertTests()
    {
        ConfigManager.LoadConfigs_Client();
        account = NewAccount.Create(42, TimeUtils.Now);
        // A missing key by itself makes a dot appear, so the keys must exist before the real
        // conditions can be tested.
        foreach (var key in new[] { PlayePrefKey.GetNhiemVuKey(account), PlayePrefKey.GetLoginAchievementKey(account), PlayePrefKey.GetAFKReward(account) })
            World.Settings.Set(key, 0);
    }

    [Theory]
    [InlineData(-1, false, false)]
    [InlineData(0, false, true)]
    [InlineData(0, true, false)]
    public void A_finished_quest_wants_to_be_claimed(int beyond, bool isClaimed, bool isShown)
    {
        var quest = ConfigManager.nhiemVuConfig.nhiemVu.Find(q => q.type == NhiemVuType.NhiemVuHangNgay)!;
        // The goal comes from the table, so the case holds when the table changes: -1 is one step
        // short and 0 just reaches it.
        account.listNhiemVu = [new NhiemVuData { Codename = quest.codename, Luot = quest.luot + beyond, GetReward = isClaimed }];
        Assert.Equal(isShown, QuestAlerts.CheckNhiemVuHangNgayAlert(account));
        // Without the key the dot shows in all three cases, even for an unfinished or claimed
        // quest.
        World.Settings.Delete(PlayePrefKey.GetNhiemVuKey(account));
        Assert.True(QuestAlerts.CheckNhiemVuHangNgayAlert(account));
    }

    /// <summary>The dot appears only in the first days, and not for a prize that was taken.</summary>
    [Theory]
    [InlineData(0, 0, false, true)]
    [InlineData(-1, 0, false, false)]
    [InlineData(0, 0, true, false)]
    [InlineData(0, 1000, false, false)]
    public void A_reached_prize_of_the_first_days_waits(int beyond, int daysAgo, bool isTaken, bool isShown)
    {
        var prize = ConfigManager.loginAchievementConfig.rewardInAchievement[0];
        // The progress is measured against the first prize, and registering 1000 days ago lies
        // well past the first days.
        account.gamer!.loginAchievementData = new LoginAchievementData { missionProgress = prize.requireWave + beyond, RegisterTime = TimeUtils.Now.AddDays(-daysAgo) };
        account.loginAchievementRewards = isTaken ? [new LoginAchievementRewardData { requireWave = prize.requireWave }] : [];
        Assert.Equal(isShown, QuestAlerts.CheckLoginAchievementAlert(account));
    }

    [Theory]
    [InlineData(179, false)]
    [InlineData(180, true)]
    public void Idle_towers_call_after_three_hours(int minutes, bool isShown)
    {
        // Read once and handed on, so that 180 minutes are exactly 180. A second reading of the
        // clock could blur the limit.
        var now = TimeUtils.Now;
        account.afkRewardData = new AFKRewardData { lastClaimTime = now.AddMinutes(-minutes) };
        Assert.Equal(isShown, PopupAfkReward.CheckAfkRewardAlert(account, now));
    }

    /// <summary>
    /// The player joined an hour ago. The cases are messages, then gifts: from others, from the player, used up, taken, and
    /// from before the player joined.
    /// </summary>
    [Theory]
    [InlineData(0.4, false)]
    [InlineData(0.5, true)]
    [InlineData(-60, true, 7, 1)]
    [InlineData(-60, false, 42, 1)]
    [InlineData(-60, false, 7, 0)]
    [InlineData(-60, false, 7, 1, 42)]
    [InlineData(-7200, false, 7, 1)]
    public void The_clan_calls_for_new_messages_and_gifts(double secondsAfterLastLook, bool isShown, long from = 7, int attempts = -1, long takenBy = 0)
    {
        var read = TimeUtils.Now;
        var message = new ClanChatData { GID = from, CreatTime = read.AddSeconds(secondsAfterLastLook) };
        // An attempt count of -1 makes a plain message, and 0 makes a gift that is used up. A gift
        // calls even if it is older than the last look, unlike a message. The player is 42, so
        // that number as sender or taker silences it.
        if (attempts >= 0) message.RewardData = new ChatRewardData { Attempt = attempts, ListGIDClaimed = [takenBy] };
        // The last argument is when the player joined, 3600 seconds before the look; a gift from
        // 7200 seconds before it doesn't count.
        Assert.Equal(isShown, PopupClan.CheckClanNoti(account, [message], read, read.AddHours(-1)));
    }
}
