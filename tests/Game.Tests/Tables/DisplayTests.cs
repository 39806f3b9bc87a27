/*
 * Checks how numbers, times, names and skills are put into words. The constructor loads the
 * English texts and tables; tests of other languages set the language first and then load again,
 * since loading goes by the language set at that time. Where a key is given, the expected text is
 * built with Localization.Format, so a new wording doesn't break the test, while another key or
 * amount does.
 */
namespace WindingKeep.Tests;

public sealed class DisplayTests : WorldFixture
{
    public DisplayTests()
    {
        ConfigManager.SetLanguage("English");
        ConfigManager.LoadConfigs_Client();
    }

    [Theory]
    [InlineData("2.00:00:00", "DayRemainsLabel", 3, 100000)]
    [InlineData("1.23:00:00", "HourRemainsLabel", 48, 1800)]
    [InlineData("01:59:00", "MinuteRemainsLabel", 120, 30)]
    [InlineData("00:01:30", "SecondRemainsLabel", 91, 1)]
    [InlineData("00:00:59", "SecondRemainsLabel", 60, 0.5f)]
    public void Time_left_is_said_in_one_unit_and_refreshed_as_often_as_it_changes(string left, string key, int amount, float seconds)
    {
        // The amount is the whole units plus one, even when nothing is left over: 2 days give 3,
        // and 1 day 23 hours give 47 + 1 = 48 hours.
        var span = TimeSpan.Parse(left);
        Assert.Equal((Localization.Format(key, amount), seconds), (ConfigManager.GetHighestElementTimeRemain(span), ConfigManager.GetIntervalTime(span)));
    }

    [Theory]
    [InlineData("1001.00:00:00", "Unknown", 0)]
    [InlineData("1000.00:00:00", "day_ago", 1000)]
    [InlineData("23:59:00", "hour_ago", 23)]
    [InlineData("00:00:30", "minute_ago", 1)]
    public void Time_gone_by_is_said_in_one_unit(string ago, string key, int amount)
    {
        // Here units are cut, not raised: 23:59 is 23 hours. Half a minute still counts as 1, and
        // after 1000 days the text is Unknown.
        var now = new DateTime(2026, 3, 1, 0, 0, 0, DateTimeKind.Utc);
        Assert.Equal(Localization.Format(key, amount), ConfigManager.TimeAgo(now - TimeSpan.Parse(ago), now));
    }

    /// <summary>
    /// The # stands for the number; a form without it says the word alone. The five Arabic forms go
    /// by the last two digits once a number is above 2: 103 ends in 03 and takes the form of 3 to
    /// 10, while 100 takes the last one.
    /// </summary>
    [Theory]
    [InlineData("{0:# day|# days}", 1, "1 day")]
    [InlineData("{0:# day|# days}", 21, "21 days")]
    [InlineData("{0:يوم|يومين|# أيام|# يومًا|# يوم}", 1, "يوم")]
    [InlineData("{0:يوم|يومين|# أيام|# يومًا|# يوم}", 2, "يومين")]
    [InlineData("{0:يوم|يومين|# أيام|# يومًا|# يوم}", 10, "10 أيام")]
    [InlineData("{0:يوم|يومين|# أيام|# يومًا|# يوم}", 11, "11 يومًا")]
    [InlineData("{0:يوم|يومين|# أيام|# يومًا|# يوم}", 100, "100 يوم")]
    [InlineData("{0:يوم|يومين|# أيام|# يومًا|# يوم}", 103, "103 أيام")]
    [InlineData("{0:ساعة|ساعتين|# ساعات|# ساعة}", 100, "100 ساعة")]
    [InlineData("{0:0.#}%", 2.55, "2.6%")]
    public void A_word_has_the_form_that_goes_with_its_number(string text, object number, string expected) => Assert.Equal(expected, Localization.Fill(text, number));

    /// <summary>
    /// Halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4. A million is still 1000K, and
    /// M begins above it. Damage has no decimals, so 1.5M becomes 2M. Negative numbers are not
    /// shortened.
    /// </summary>
    [Theory]
    [InlineData(9999.5f, "10000", "10000")]
    [InlineData(12345, "12.3K", "12K")]
    [InlineData(1_000_000, "1000K", "1000K")]
    [InlineData(1_500_000, "1.5M", "2M")]
    [InlineData(2.5f, "2", "2")]
    [InlineData(3.5f, "4", "4")]
    [InlineData(-12345, "-12345", "-12345")]
    [InlineData(2.6e9f, "2600M", "3B")]
    public void Large_numbers_are_short(float number, string amount, string damage) =>
        Assert.Equal((amount, damage), (ConfigManager.RoundNumberToInt(number), ConfigManager.RoundDMGNumberToInt(number)));

    [Theory]
    [InlineData("English", "12.3K 2.6%")]
    [InlineData("Arabic", "12.3K 2.6%")]
    [InlineData("Vietnamese", "12,3K 2,6%")]
    public void Fractions_are_written_as_the_language_does(string language, string expected)
    {
        ConfigManager.SetLanguage(language);
        ConfigManager.LoadConfigs_Client();
        Assert.Equal(expected, $"{ConfigManager.RoundNumberToInt(12345)} {Localization.Fill("{0:0.#}%", 2.55)}");
    }

    [Fact]
    public void Every_skill_of_an_item_says_what_it_does_in_every_language()
    {
        foreach (var language in ConfigManager.supportLangues)
        {
            ConfigManager.SetLanguage(language);
            ConfigManager.LoadConfigs_Client();
            for (var skill = AdditionalSkill.Multishot; skill < AdditionalSkill.NUM_ADDITIONAL_SKILLS; skill++)
                for (var level = 1; level <= SkillMerge.HighestLevel; level++)
                {
                    var text = ConfigManager.GetAdvancedStatDesc(new AdditionalSkillType(skill, level));
                    // A brace left over means a value that was not filled in, and _desc means a
                    // key without a text.
                    Assert.True(text.Any(char.IsDigit) && !text.Contains('{') && !text.Contains("_desc"), $"{language} {skill} {level}: {text}");
                }
        }
    }

    [Theory]
    [InlineData(null, false)]
    [InlineData("Bob", false)]
    [InlineData("Bobo", true)]
    [InlineData("Bob the great", false)]
    [InlineData("123456789012345678901234567890", true)]
    [InlineData("1234567890123456789012345678901", false)]
    public void Names_have_4_to_30_characters_without_a_blank(string? name, bool isFine) => Assert.Equal(isFine, ConfigManager.VerifyInputName(name));
}
