/*
 * Shows one talent as a tile whose look follows from its level and the player's gold. Build
 * creates the pieces that SetItem and Select change, so it has to run first. Levels count from
 * zero and a negative one means locked. SetItem remembers the level it showed last, and a rise
 * above it starts the celebration.
 */
namespace WindingKeep.Cards;

/// <summary>A talent on the talents page: its icon and level, or the price to unlock it.</summary>
public sealed class TalentItemAvatar : Component
{
    public const float Width = 328, Height = 332;
    const float GlowSeconds = 0.8f, GlowWidth = 620;
    /// <summary>
    /// Higher than any real level, so the first SetItem can't look like a rise and doesn't
    /// celebrate.
    /// </summary>
    const int Unknown = int.MaxValue;

    Image ground = null!, icon = null!, selectedIcon = null!, ripe = null!;
    SceneObject plate = null!;
    Label level = null!;
    SceneObject? light;
    int shown = Unknown;

    public string Talent { get; private set; } = "";

    internal void Build(string talent, Action<string> pressed)
    {
        Object.Name = Talent = talent;
        ground = Object.AddFilledFrame("slot", Tint.Epic, 1.2f);
        icon = Object.AddIcon(talent, Width / 2, 136, 190);
        Object.AddText(Localization.Get(talent + "_NAME"), 20, 220, Width - 40, 72, Letters.Bright(38));
        selectedIcon = Object.AddSelection();
        level = Object.AddPlate("", 74, 292, 180, 60, Tint.Epic);
        plate = level.Object.Parent!;
        ripe = Object.AddUpArrow(Width - 67, 55, 160);
        Object.Add<Button>(static b => b.TakesTurns = true).OnClick(() => pressed(talent));
        Select(false);
    }

    string Price => ConfigManager.GetIconTMP_SpriteAndValue(RewardChung.GOLD, ConfigManager.GetTalentConfigInfo(Talent)?.talentLvInfos[0].goldUnlock ?? 0, true, "", false);

    /// <summary>True when the talent has a next level and the player has enough gold for it.</summary>
    public static bool CanLearn(string talent, int talentLevel) =>
        ConfigManager.GetTalentConfigInfo(talent)?.talentLvInfos.ElementAtOrDefault(talentLevel + 1) is { } next && UserInfo.Current.GetCurrentGold() >= next.goldUnlock;

    public void SetItem(int talentLevel)
    {
        // A locked talent at -1 is tested against entry 0, its unlock price, so it can be ripe
        // too. At the last level no entry follows and the arrow stays hidden.
        var (isLocked, isRipe) = (talentLevel < 0, CanLearn(Talent, talentLevel));
        ground.Colour = isLocked ? Tint.Night : Tint.Epic;
        (icon.Look, icon.Opacity) = isLocked && !isRipe ? (Look.Grey, 0.7f) : (Look.Normal, 1);
        ripe.Object.SetActive(isRipe);
        level.Text = isLocked ? Price : Localization.Format("ShortLevelLabel", talentLevel + 1);
        // Must run before shown is overwritten. A rise on an inactive tile is still stored, so it
        // isn't celebrated later.
        if (talentLevel > shown && Object.ActiveInHierarchy) Celebrate();
        shown = talentLevel;
    }

    /// <summary>Celebrates that the player has just learned the talent's next level.</summary>
    void Celebrate()
    {
        // The faded light stays until the next celebration, which removes it here so that lights
        // don't pile up.
        light?.Destroy();
        light = Object.AddBox("Light", Width / 2, 136, 0, 0);
        light.AddPicture("ui/rays", 0, 0, GlowWidth, parts: "glow").FadeTo(0, GlowSeconds);
        light.AddBox("Confetti", 0, 0, 0, 0).Add<Confetti>();
        icon.Object.DropIn();
        plate.DropIn();
    }

    public void Select(bool isSelected) => selectedIcon.Object.SetActive(isSelected);
}
