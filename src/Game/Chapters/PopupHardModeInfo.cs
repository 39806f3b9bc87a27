/*
 * Builds the popup for one hard level from the chapter's configuration. Creat stores the ids, adds
 * the main button and then fills the panel from top to bottom with ShowRules and ShowReward. These
 * two share panel.ContentHeight: ShowRules leaves in it the height at which ShowReward begins, so
 * their order matters. The button either closes the popup or leads through GoBattle into the
 * battle.
 */
namespace WindingKeep.Chapters;

/// <summary>Shows the rules and the reward of a hard level and starts its battle. During the battle it only shows the rules.</summary>
public sealed class PopupHardModeInfo : Popup<PopupHardModeInfo>
{
    const float Width = 744, Margin = 28, Gap = 16, Header = 72, TileSize = 150, TileStep = 170;

    PopupPanel panel = null!;
    int chapterID, hardModeID;

    public static readonly Template Template = Define(popup => popup.panel = popup.AddPanel(" ", 400, ribbon: Tint.Red));

    public static PopupHardModeInfo Creat(int chapterId, int hardModeId, bool canPlay = true, bool isClaimed = false)
    {
        // Both ids must be set before ShowRules runs, because it reads them from the fields.
        var popup = OpenAbove();
        (popup.chapterID, popup.hardModeID, popup.PausesBattle) = (chapterId, hardModeId, !canPlay);
        if (canPlay) popup.panel.AddMainButton(Localization.Get("Btn_Play"), popup.GoBattle, Tint.Yellow, BattleFlow.Price).Object.Name = "PlayHard";
        else popup.panel.AddMainButton(Localization.Get("BtnOk"), () => popup.OnCloseBtnClick(false));
        popup.panel.TitleText = Localization.Format("BattlePlayerLevel", hardModeId);
        var design = ConfigManager.chapterConfigs.Find(chapterId)!;
        popup.ShowRules(design.listHardModes);
        // The reward is looked up by hardModeId itself, since entry 0 of rewardInMode belongs to
        // the plain chapter. The rules have no such entry, so ShowRules subtracts 1.
        popup.ShowReward(design.rewardInMode[hardModeId].rewardInWaves[0].generalReward, isClaimed);
        return popup;
    }

    void ShowRules(ListHardMode[] levels)
    {
        var content = panel.Content;
        content.AddText(HardModeChapterObj.Title(chapterID), 0, 0, Width, 60, Letters.Strong(42, TextAlign.Centre));
        var top = Header;
        // Levels count from 1 and the array from 0, so level 1 reads entry 0. A level beyond the
        // end gets the last entry's rules: with 5 entries, level 7 reads entry 4. The array must
        // not be empty, or Clamp throws.
        foreach (var rule in levels[Math.Clamp(hardModeID - 1, 0, levels.Length - 1)].hardModes)
        {
            var row = content.AddRow(0, top, Width, 100);
            // The height of 100 is provisional. Only the wrapped text knows its real height, and
            // the row and the next top follow from that: a text 60 high makes a row of 116, and
            // the next one starts 132 lower.
            var text = row.AddText(Write(rule), Margin, Margin - 4, Width - 2 * Margin, 100, Letters.Dark(), wraps: true);
            var height = text.PreferredHeight;
            text.Object.PutAt(Margin, Margin - 4, Width - 2 * Margin, height);
            row.PutAt(0, top, Width, height + 2 * Margin);
            top += height + 2 * Margin + Gap;
        }
        panel.ContentHeight = top;
    }

    /// <summary>Shows the reward for clearing the level, which can be claimed once.</summary>
    void ShowReward(GeneralReward reward, bool isClaimed)
    {
        var (top, contents) = (panel.ContentHeight, PreviewRewardInChest.ContentsOf(reward).ToList());
        panel.Content.AddText(Localization.Get("Rewards"), 0, top, Width, 60, Letters.Strong(42, TextAlign.Centre));
        // Centres the tiles. Three of them take 2 * 170 + 150 = 490 of the 744, which leaves 127
        // on either side.
        var left = (Width - contents.Count * TileStep + TileStep - TileSize) / 2;
        for (var i = 0; i < contents.Count; i++)
        {
            var tile = panel.Content.AddTile("", "", left + i * TileStep, top + Header, TileSize).Object;
            tile.Add<ItemChung>().SetItem(contents[i].Key, contents[i].Value, 1);
            if (isClaimed) tile.AddIcon("Check", TileSize / 2, TileSize / 2, 84);
        }
        panel.ContentHeight = top + Header + TileSize + 2 * Gap;
    }

    static string Write(HardMode rule)
    {
        // The first entry is read for all types, so a rule needs at least one entry in listStats.
        var (key, first) = ("hardmode" + Number((int)rule.type), rule.listStats[0]);
        // The type decides which numbers the text receives. A rule with curses becomes a heading
        // followed by one bulleted line for each curse.
        return rule.type switch
        {
            AdditionalHadModeType.EnemyStrong => Localization.Format(key, first.statBuff),
            AdditionalHadModeType.PriceIncreaseSummon => Localization.Format(key, (int)first.statBuff),
            AdditionalHadModeType.CurseAfterBoss => string.Join("\n• ", rule.listStats.Select(WriteCurse).Prepend(Localization.Get(key))),
            _ => Localization.Format(key, first.rate, first.statBuff),
        };
    }

    static string WriteCurse(StatsHardMode curse)
    {
        var key = "hardmode_curseafterboss_" + Number((int)curse.type);
        return curse.type switch
        {
            AdditionalConfigStatHardMode.PriceIncrease => Localization.Format(key, curse.statBuff),
            AdditionalConfigStatHardMode.LockTower => Localization.Format(key, curse.count, curse.turn),
            _ => Localization.Format(key, curse.count, curse.statBuff),
        };
    }

    static string Number(int number) => number.ToString();

    public void GoBattle()
    {
        // If the battle can't be entered, both popups stay open. The list of hard levels may not
        // be open at all, hence the null check.
        if (!BattleFlow.Enter(chapterID, hardModeID)) return;
        OnCloseBtnClick(false);
        PopupSelectHardMode.Instance?.OnCloseBtnClick(false);
    }
}
