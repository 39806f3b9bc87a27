namespace WindingKeep.Battle;

/// <summary>Shows what an item is and does: its picture, name and level, then its effect and, if towers carry it, its skills.</summary>
public sealed class ItemInfo : Component
{
    const float Margin = 24, IconSize = 176, IconBelow = 8, TextLeft = 232, NameHeight = 60, StatsHeight = 52, SkillGap = 6;
    const float UsualHeight = 250, HeightWithManySkills = 320, TightMargin = 14, TightHeight = 228;
    const int ManySkills = 3;

    readonly List<Label> skills = [];
    SceneObject dataObj = null!, texts = null!, emptyDataObj = null!;
    Image imgInfor = null!, emptyIcon = null!;
    Label itemName = null!, stats = null!, emptyText = null!;
    bool isNight, isTight;

    float Above => isTight ? TightMargin : Margin;

    float TextWidth => Object.Rect!.Width - TextLeft - Margin;

    public Image Picture => imgInfor;

    /// <summary>The height that the shown item needs.</summary>
    public float Height { get; private set; } = UsualHeight;

    /// <param name="teaches">Whether an item without skills explains how it gets some.</param>
    public void ShowInfor(ItemType item, bool teaches = true)
    {
        if (ConfigManager.itemConfigs.GetItemInfor(item) is not { } design) return;
        dataObj.SetActive(true);
        emptyDataObj.SetActive(false);
        imgInfor.SetPicture(ConfigManager.GetIconSprite(design.sprite) ?? "");
        itemName.Text = NameOf(design);
        var isCarried = IsCarried(design);
        stats.Text = isCarried ? EffectOf(design) : "";
        stats.Object.SetActive(isCarried);
        ShowTexts(isCarried, !isCarried ? [EffectOf(design)]
            : item.Skills is { Count: > 0 } known ? [.. known.Select(Describe)]
            : teaches ? [Localization.Get("itemInfo_unlock_skills")] : [], item.Skills?.Count ?? 0);
    }

    /// <summary>Returns the name and the level. A non-breaking space keeps the level from standing alone on a line.</summary>
    public static string NameOf(ItemInfor item) => $"{Localization.Get(item.itemType + "_Name")}\u00A0{item.level}";

    /// <summary>Returns what the item gives to the tower that carries it, or what it does when it is used.</summary>
    public static string EffectOf(ItemInfor item) =>
        IsCarried(item) ? Localization.Format($"itemInfo_stats_{item.itemType}", item.buffStats) : Localization.Get($"{item.itemType}_Desc_{item.level}");

    public static bool IsCarried(ItemInfor item) => ConfigManager.itemConfigs.GetItemActiveType(item.itemType) == ItemActiveType.AttachToTower;

    static string Describe(AdditionalSkillType skill) =>
        Localization.Format("item_skill_desc", Localization.Get(skill._type + "_name"), skill._level) + ConfigManager.GetAdvancedStatDesc(skill);

    /// <summary>Puts the texts below each other. A few are centred beside the picture; for many the panel gets higher.</summary>
    void ShowTexts(bool belowStats, IReadOnlyList<string> lines, int skillCount)
    {
        var top = Above + NameHeight + (belowStats ? StatsHeight : 0);
        while (skills.Count < lines.Count) skills.Add(texts.AddText("", TextLeft, 0, TextWidth, 40, TextStyle, wraps: true));
        for (var i = 0; i < skills.Count; i++)
        {
            skills[i].Object.SetActive(i < lines.Count);
            if (i >= lines.Count) continue;
            skills[i].Text = lines[i];
            var height = skills[i].PreferredHeight;
            skills[i].Object.PutAt(TextLeft, top, TextWidth, height);
            top += height + SkillGap;
        }
        Height = MathF.Max(isTight ? TightHeight : skillCount >= ManySkills ? HeightWithManySkills : UsualHeight, top + Above);
        texts.PutAt(0, MathF.Max(0, (IconSize + 2 * IconBelow - (top - SkillGap - Above)) / 2), Object.Rect!.Width, Height);
    }

    /// <summary>Shows a text instead of an item, to explain why there is none.</summary>
    public void ShowEmpty(string? sprite, string text)
    {
        dataObj.SetActive(false);
        emptyDataObj.SetActive(true);
        emptyIcon.SetPicture(sprite ?? "");
        emptyText.Text = text;
    }

    public void HideAll()
    {
        dataObj.SetActive(false);
        emptyDataObj.SetActive(false);
    }

    TextStyle TextStyle => isNight ? Letters.Dark(34) with { Colour = Ink.White } : Letters.Soft(34);

    internal void Build(bool night, bool tight)
    {
        (isNight, isTight) = (night, tight);
        var width = Object.Rect!.Width;
        dataObj = Object.AddFilled("Data");
        imgInfor = dataObj.AddImage("", Margin + 8, Above + IconBelow, IconSize, IconSize);
        texts = dataObj.AddFilled("Texts");
        itemName = texts.AddText("", TextLeft, Above, TextWidth, NameHeight, night ? Letters.Bright(44, TextAlign.Start) : Letters.Strong(44));
        stats = texts.AddText("", TextLeft, Above + NameHeight, TextWidth, StatsHeight, Letters.Dark(38) with { Colour = night ? Ink.Good : Ink.Gain });
        emptyDataObj = Object.AddFilled("Empty");
        emptyIcon = emptyDataObj.AddImage("", width / 2 - 60, Margin, 120, 120);
        emptyText = emptyDataObj.AddText("", Margin, Margin + 130, width - 2 * Margin, 90, TextStyle with { Align = TextAlign.Centre }, wraps: true);
        HideAll();
    }
}

public static class ItemInfos
{
    /// <summary>Adds the info. <paramref name="night"/> is for dark tooltips, <paramref name="tight"/> for lists.</summary>
    public static ItemInfo AddItemInfo(this SceneObject parent, float left, float top, float width, bool night = false, bool tight = false)
    {
        var made = Pieces.Begin(parent, "ItemInfo", left, top, width, 250);
        var info = made.Add<ItemInfo>();
        info.Build(night, tight);
        made.Ready();
        return info;
    }
}
