/*
 * Draws one mastery step of a tower and reports presses on it. Init comes first, since it sets the
 * attribute and status that the drawing depends on; then BuildStorey or BuildBanner places the
 * step and attaches the press. The status is worked out once, so after a change to the account the
 * button shows the old one until Init and a build method run again. StatusOf and ValueText need no
 * button and can be used alone.
 */
namespace WindingKeep.Cards;

/// <summary>
/// None is only the value before Init; StatusOf returns one of the others.
/// </summary>
public enum MasteryStatus { None, IsOpened, MasteryLevelInsufficient, UnlockPrevious, NotEnoughResource, CanOpen }

/// <summary>A step of a tower's mastery: a storey of the drawn tower (left branch) or a banner on it (right branch).</summary>
public sealed class MasteryButton : Component
{
    const float TowerLeft = 150;

    Action<MasteryButton> pressed = null!;
    TowerConfigInfo towerConfig = null!;

    public MasteryAttribute masteryAttribute { get; private set; } = null!;
    public AttributeInfo attributeInfo { get; private set; } = null!;
    public MasteryStatus status { get; private set; }

    /// <summary>The tower's mastery level and the level that the step needs, both counted from 1.</summary>
    public string Levels { get; private set; } = "";

    bool IsLearned => status == MasteryStatus.IsOpened;

    internal void Init(TowerConfigInfo config, MasteryAttribute step, int cardMastery, int current, Action<MasteryButton> onPressed)
    {
        (towerConfig, masteryAttribute, pressed) = (config, step, onPressed);
        // An attribute without configuration gets a blank one, so that later reads do not meet
        // null.
        attributeInfo = ConfigManager.attributeConfig.Find(step.towerAtb.attributeType) ?? new AttributeInfo();
        status = StatusOf(step, cardMastery, current, UserInfo.Current);
        // Both levels are stored from 0: level 2 with a need of 4 reads "3/5".
        Levels = $"{cardMastery + 1}/{step.masteryLevelRequire + 1}";
    }

    /// <summary>
    /// The order of the tests decides. With current at 3, step 2 is opened, step 4 waits for the
    /// one before it, and only step 3 is checked against the four prices. Too low a mastery level
    /// is reported ahead of an unlearned earlier step.
    /// </summary>
    public static MasteryStatus StatusOf(MasteryAttribute step, int cardMastery, int current, UserInfo account) =>
        step.id < current ? MasteryStatus.IsOpened
        : cardMastery < step.masteryLevelRequire ? MasteryStatus.MasteryLevelInsufficient
        : current < step.id ? MasteryStatus.UnlockPrevious
        : step.resourceTieuHao is var price && account.GetCurrentGold() >= price.goldTieuHao && account.GetCurrentGem() >= price.gemTieuHao
            && account.GetCurrentShard() >= price.shardTieuHao && account.GetCurrentRune() >= price.runeTieuHao ? MasteryStatus.CanOpen
        : MasteryStatus.NotEnoughResource;

    /// <summary>What a step adds, as text. Steps of the left branch add a percentage of the tower's own value.</summary>
    public static string ValueText(TowerConfigInfo tower, MasteryAttribute step, AttributeInfo info)
    {
        // A missing, empty or non-positive first value gives no text.
        if (step.towerAtb.value is not [> 0 and var value, ..] || string.IsNullOrEmpty(info.attributeFormatString)) return "";
        // Turns the percentage into an amount. Values are in thousandths, so 5000 means 5%: for a
        // tower value of 200000 it gives 200000 * 50 / 1000 = 10000, shown as 10. The product is
        // taken as long because it can exceed an int. An attribute that the tower lacks counts as
        // 0.
        if (step.isLeft) value = (int)((long)(tower.towerAttributes.Find(a => a.attributeType == step.towerAtb.attributeType)?.value[0] ?? 0) * (value / 100) / 1000);
        return "+" + string.Format(Localization.Numbers, info.attributeFormatString, value / 1000f);
    }

    internal void BuildStorey(float top, bool isBuilt, bool hasBalcony)
    {
        Object.PutAt(TowerLeft, top, 400, MasteryContainerControler.StoreyHeight);
        // Names the picture's parts to draw. A built storey with a balcony that can be learned
        // gives "balcony stone glow dark".
        var parts = $"{(hasBalcony ? "balcony " : "")}{(isBuilt ? "stone" : "wood")}{(status == MasteryStatus.CanOpen ? " glow" : "")} {(IsLearned ? "lit" : "dark")}";
        Object.AddImage("ui/storey", -130, 0, 530, 360, parts: parts);
        // Grey only when level or order blocks the step; if just the price is lacking, the icon
        // keeps its colour.
        AddIcon(200, 112, 118, isGrey: status is MasteryStatus.UnlockPrevious or MasteryStatus.MasteryLevelInsufficient);
        if (ValueText(towerConfig, masteryAttribute, attributeInfo) is { Length: > 0 } value) Object.AddPlate(value, 120, 206, 160, 60, IsLearned ? Tint.Legendary : Tint.Night);
        // Step ids count from 0, the plate from 1.
        Object.AddPlate((masteryAttribute.id + 1).ToString(), 156, 260, 88, 56, isBuilt ? Tint.Rare : Tint.Common);
        if (status == MasteryStatus.CanOpen) Object.AddIcon("BonusUp", 250, 130, 190);
        Listen();
    }

    internal void BuildBanner(float top)
    {
        Object.PutAt(TowerLeft + 350, top - 6, 380, 300);
        Object.AddImage("ui/standard", 0, 0, 380, 300, IsLearned ? Tint.Purple : Tint.Grey);
        // Stricter than a storey: a banner whose price cannot be paid is grey too.
        AddIcon(196, 134, 116, isGrey: !IsLearned && status != MasteryStatus.CanOpen);
        Object.AddText(ValueText(towerConfig, masteryAttribute, attributeInfo), 100, 188, 192, 60, Letters.Bright(40));
        if (status == MasteryStatus.CanOpen) Object.AddIcon("BonusUp", 250, 156, 190);
        Listen();
    }

    void AddIcon(float x, float y, float width, bool isGrey)
    {
        var icon = Object.AddIcon(attributeInfo.attributeIcon, x, y, width);
        if (isGrey) icon.Look = Look.Grey;
    }

    /// <summary>
    /// Hands over the button itself, so the receiver can read its step and status.
    /// </summary>
    void Listen() => Object.Add<Button>(static b => b.TakesTurns = true).OnClick(() => pressed(this));
}
