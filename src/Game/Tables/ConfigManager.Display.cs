/*
 * Turns amounts, times, skills and chapters into the texts and names that are shown to the player.
 * Amounts take one of two paths: RoundNumberToInt keeps a decimal and follows
 * Localization.Numbers, while WriteDMGNumber writes whole units in invariant form into the
 * caller's buffer. Times and skill descriptions go through Localization, so this code picks the
 * key and the order of the values, not the wording. Nothing is stored between calls; skill values
 * come from itemConfigs and map names from chapterConfigs.
 */
namespace WindingKeep.Tables;

public static partial class ConfigManager
{
    /// <summary>
    /// Million and Billion must be exceeded, but Short need only be reached: 10,000 becomes 10K,
    /// while exactly 1,000,000 is still 1000K.
    /// </summary>
    const float Million = 1_000_000, Billion = 1_000_000_000, Short = 10_000;
    public const int LongestNumber = 40;

    /// <summary>
    /// 12,345 gives 12.3K and 2,000,000 gives 2M, since the pattern drops a zero decimal. Numbers
    /// below 10,000, negative ones included, are written whole and without a unit.
    /// </summary>
    public static string RoundNumberToInt(float number) =>
        number > Million ? Format("{0:0.#}M", number / Million)
        : number >= Short ? Format("{0:0.#}K", number / 1000)
        : Whole(number);

    /// <summary>
    /// Unlike RoundNumberToInt, this shows no decimals: 12,345 gives 12K.
    /// </summary>
    public static string RoundDMGNumberToInt(float number)
    {
        Span<char> text = stackalloc char[LongestNumber];
        return new string(text[..WriteDMGNumber(number, text)]);
    }

    /// <summary>
    /// Writes the same into <paramref name="into"/> and returns the length. It needs no new text, so it suits numbers that
    /// change all the time.
    /// </summary>
    public static int WriteDMGNumber(float number, Span<char> into)
    {
        // Units are tested from the largest down, because the first match wins. The '0' beside
        // unit 1 is a filler that is never written.
        var (unit, sign) = number > Billion ? (Billion, 'B') : number > Million ? (Million, 'M') : number >= Short ? (1000, 'K') : (1, '0');
        // Halves go to the even number, as in Whole: 2.5 is shown as 2 and 3.5 as 4.
        var shown = unit == 1 ? MathF.Round(number, MidpointRounding.ToEven) : number / unit;
        // The last place of the buffer is held back for the unit letter. Plain numbers need the
        // pattern "0", because "#" writes nothing at all for zero.
        shown.TryFormat(into[..^1], out var length, unit == 1 ? "0" : "#", CultureInfo.InvariantCulture);
        if (unit > 1) into[length++] = sign;
        return length;
    }

    static string Whole(float number) => Format("{0:0}", MathF.Round(number, MidpointRounding.ToEven));

    static string Format(string pattern, float number) => string.Format(Localization.Numbers, pattern, number);

    public static string GetIconTMP_Sprite(string name) => $"<sprite name=\"{name}\">";

    public static string GetIconTMP_SpriteAndValue(string name, long value, bool useTextResFormat, string spaceBetween, bool reverseOrder)
    {
        var amount = useTextResFormat ? RoundNumberToInt(value) : value.ToString();
        return reverseOrder ? amount + spaceBetween + GetIconTMP_Sprite(name) : GetIconTMP_Sprite(name) + spaceBetween + amount;
    }

    public static string GetFormattedTimeHourMinute(int hours, int minutes) => Localization.Format("HourMinuteTimes", hours, minutes);
    public static string GetFormattedTimeHours(int hours, int minutes, int secs) => Localization.Format("HourMinuteSecondsTimes", hours, minutes, secs);
    /// <summary>
    /// Days are folded into the hours, so 1 day and 3 hours shows 27 hours.
    /// </summary>
    public static string WriteHours(TimeSpan left) => Localization.Format("HourMinuteSecondLabel", (int)left.TotalHours, left.Minutes, left.Seconds);
    public static string GetFormattedDayRemains(int days) => Localization.Format("DayRemainsLabel", days);
    public static string GetFormattedHourRemains(int h) => Localization.Format("HourRemainsLabel", h);
    public static string GetFormattedMinuteRemains(int m) => Localization.Format("MinuteRemainsLabel", m);
    public static string GetFormattedSecondRemains(int s) => Localization.Format("SecondRemainsLabel", s);

    /// <summary>Returns the time left, in its largest unit of which there are at least two.</summary>
    public static string GetHighestElementTimeRemain(TimeSpan span) =>
        span.Days >= 2 ? GetFormattedDayRemains(span.Days + 1)
        : (int)span.TotalHours >= 2 ? GetFormattedHourRemains((int)span.TotalHours + 1)
        : (int)span.TotalMinutes >= 2 ? GetFormattedMinuteRemains((int)span.TotalMinutes + 1)
        : GetFormattedSecondRemains((int)span.TotalSeconds + 1);

    /// <summary>Returns the seconds until a countdown shows something new.</summary>
    public static float GetIntervalTime(TimeSpan span) => span.Days > 1 ? 100000 : span.Days == 1 ? 1800 : span.TotalHours >= 1 ? 30 : span.TotalMinutes >= 1 ? 1 : 0.5f;

    /// <summary>Returns how long ago something was, by the server's clock.</summary>
    public static string TimeAgo(DateTime lastTime, DateTime serverNow)
    {
        var span = serverNow - lastTime;
        // Days and hours are rounded down, so 90 minutes is one hour ago. Minutes count from 1, so
        // that something seconds old doesn't show 0.
        return span.Days > 1000 ? Localization.Get("Unknown")
            : span.Days >= 1 ? Localization.Format("day_ago", span.Days)
            : span.TotalHours >= 1 ? Localization.Format("hour_ago", (int)span.TotalHours)
            : Localization.Format("minute_ago", (int)span.TotalMinutes + 1);
    }

    public static string GetLocalizedNameModePhu(BattleMode mode) => mode switch
    {
        BattleMode.TowerRush => Localization.Get("TowerRush"),
        BattleMode.RockBuilder => Localization.Get("RockBuilder"),
        _ => "",
    };

    /// <summary>Returns what a skill of an item does, with its values.</summary>
    public static string GetAdvancedStatDesc(AdditionalSkillType skill)
    {
        object Value(AdditionalConfigType type) => itemConfigs.GetAdditonalStas(skill, type);
        // The key is built from the enum member's name, such as Stun_desc, so renaming a member
        // also changes the text that is looked up.
        var key = skill._type + "_desc";
        // The values must be passed in the order in which the text uses them. A skill without its
        // own case shows its text with no values filled in.
        return skill._type switch
        {
            AdditionalSkill.Multishot or AdditionalSkill.RangeUp or AdditionalSkill.LightningAtk or AdditionalSkill.MoneyUp =>
                Localization.Format(key, Value(AdditionalConfigType.None)),
            AdditionalSkill.IceAtk or AdditionalSkill.BerserkForm => Localization.Format(key, Value(AdditionalConfigType.SpeedPer)),
            AdditionalSkill.ChargeAtk => Localization.Format(key, Value(AdditionalConfigType.Cooldown)),
            AdditionalSkill.Stun => Localization.Format(key, Value(AdditionalConfigType.StunPer), Value(AdditionalConfigType.TimeActive), Value(AdditionalConfigType.Cooldown)),
            AdditionalSkill.CrossAtk => Localization.Format(key, Value(AdditionalConfigType.NumBullets), Value(AdditionalConfigType.AtkPer)),
            AdditionalSkill.WeakenAtk => Localization.Format(key, Value(AdditionalConfigType.WeakenPer)),
            _ => Localization.Get(key),
        };
    }

    /// <summary>Returns the map of a chapter: the name that the table gives, else one made from the folder of its rocks.</summary>
    public static string GetMapNameForChapter(int chapter)
    {
        // An unknown chapter gets a blank look with null strings, which ends as Map1 below.
        var look = chapterConfigs.Find(chapter)?.visualChapterInfor ?? default;
        if (!string.IsNullOrEmpty(look.mapName)) return look.mapName;
        // The part before the first slash is the folder, so "2/Decor_Block" leads to Map2.
        var folder = look.obstacleSprite?.Split('/')[0];
        return string.IsNullOrEmpty(folder) ? "Map1" : "Map" + folder;
    }

    public static string GetDefaultTowerSkinName(string heroName) => heroName + "_Default";
}
