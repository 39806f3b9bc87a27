/*
 * Checks the questions that UserInfo answers about an account: progress, level, skins and rewards.
 * The constructor loads the configuration before each test, and the level test loads it again with
 * one table replaced. Expected values are mostly taken from the same tables, so they follow when
 * the tables change.
 */
namespace WindingKeep.Tests;

public sealed class AccountQueryTests : WorldFixture
{
    public AccountQueryTests()
    {
        ConfigManager.LoadConfigs_Client();
    }

    /// <summary>
    /// Makes one entry for each hard mode. Waves count from 0, so 0 missing means that the last
    /// wave, WaveCount - 1, was reached and the mode is cleared.
    /// </summary>
    static ChapterData Chapter(int id, params int[] wavesMissing) => new()
    {
        chapterID = id, failCount = id,
        hardModeDatas = [.. wavesMissing.Select(missing => new HardModeData { highestWave = ConfigManager.chapterConfigs.Find(id)!.WaveCount - 1 - missing })],
    };

    [Fact]
    public void Progress_is_what_was_cleared()
    {
        var user = new UserInfo();
        Assert.Equal((0, 0, 0), (user.GetHighestChapter(), user.GetHighestClearChapter(), user.GetChapterFailCount(1)));
        user.chapterDatas = [Chapter(0, 0, 0, 1), Chapter(1, 0, 1, 0, 1), Chapter(2, 1, 1)];
        Assert.Equal((2, 1, 2), (user.GetHighestChapter(), user.GetHighestClearChapter(), user.GetChapterFailCount(2)));
        // In chapter 1 the modes 0 and 2 are cleared and 1 is not, so the answer is 2: gaps don't
        // matter. A chapter without any cleared mode gives -1.
        Assert.Equal([1, 2, -1], Enumerable.Range(0, 3).Select(user.GetHighestHardModeClearInChapter));
        // An id beyond the real chapters is held down to the last of them.
        user.chapterDatas[2].chapterID = 99;
        Assert.Equal(ConfigManager.GetRealChapterCount() - 1, user.GetHighestChapter());
    }

    /// <summary>
    /// The cards are worth 152 in all. A threshold of 153 is missed, one of exactly 152 is reached,
    /// and beyond the last threshold the level stays at the last index.
    /// </summary>
    [Theory]
    [InlineData("[0, 153, 300]", 0)]
    [InlineData("[0, 152, 300]", 1)]
    [InlineData("[0, 100, 152]", 2)]
    [InlineData("[0, 10, 20]", 2)]
    public void The_level_is_the_last_threshold_that_the_cards_reach(string thresholds, int level)
    {
        ConfigManager.LoadConfigs_Client(name => name == "UserConfig" ? System.Text.Encoding.UTF8.GetBytes($$"""{ "requireExpLevels": {{thresholds}} }""") : null);
        var user = new UserInfo { listTower = [new TowerData { codeName = "Magic", towerCardLevel = 8 }, new TowerData { codeName = "Unknown", towerCardLevel = 9 }] };
        // The level must be asked for first, since that call also sets currentExp; a tuple is
        // evaluated from left to right.
        Assert.Equal((level, 152), (user.CaculateUserLevel(), user.currentExp));
    }

    [Fact]
    public void Skins_help_their_tower_while_worn_and_are_not_given_twice()
    {
        var (name, design) = ConfigManager.heroSkinConfigs.First(s => s.Value.SpecAttr is not null);
        var skin = new HeroSkin { Name = name, GetOwnned = 1 };
        var user = new UserInfo { ListSkins = [skin] };
        // A skin that is owned but not worn gives nothing, and neither does one that is worn but
        // not owned, as the end of the test shows.
        Assert.Null(user.GetSkinsSpecAttribute(name));
        skin.Equipped = true;
        Assert.Same(design.SpecAttr, user.GetSkinsSpecAttribute(name));
        Assert.True(user.IsHaveOwnedSkinInRewards(new() { [name] = 1 }));
        // Names must match as a whole; a longer name that begins alike is another reward.
        Assert.False(user.IsHaveOwnedSkinInRewards(new() { ["Gold"] = 1, [name + "2"] = 1 }));
        skin.GetOwnned = 0;
        Assert.Null(user.GetSkinsSpecAttribute(name));
    }

    [Fact]
    public void Negative_amounts_are_multiples_of_what_the_chapter_gives()
    {
        // Chapter 1 is both the highest reached and the highest cleared here, so it is the one
        // whose rewards are multiplied. Positive amounts, such as 70, are returned as they are.
        var user = new UserInfo { chapterDatas = [Chapter(0, 0), Chapter(1, 0)] };
        Assert.Equal((70, 3 * ConfigManager.GetBaseGold(1)), (user.GetTotalGoldRewardByBaseVal(70), user.GetTotalGoldRewardByBaseVal(-3)));
        Assert.Equal(2 * ConfigManager.chapterConfigs.Find(1)!.rewardPlayChapter[0]["MasteryExpPlayChapter"], user.GetTotalExpByBaseVal(-2));
    }
}
