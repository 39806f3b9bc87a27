namespace WindingKeep.Chapters;

/// <summary>A chapter's row in the list of hard levels. Locked levels tell what unlocks them.</summary>
static class HardModeChapterObj
{
    public const int Levels = 3;
    public const float Height = 396, Step = 412;
    const float TileWidth = 276, TileStep = 296, TileTop = 88;

    static readonly string[] colours = ["Rare", "Epic", "Legendary"];

    public static SceneObject LoadChapterAndHardMode(SceneObject list, int place, int chapter, UserInfo account)
    {
        var row = list.AddRow(0, place * Step, 920, Height);
        var design = ConfigManager.chapterConfigs.Find(chapter)!;
        row.Name = $"Chapter{chapter + 1}";
        row.AddText(Title(chapter), 30, 20, 860, 60, Letters.Strong(42));
        var cleared = chapter <= account.GetHighestChapter() ? account.GetHighestHardModeClearInChapter(chapter) : -1;
        if (cleared < 0) AddLocked(row, design, Localization.Format("ClearChapterToUnlock", chapter + 1));
        else
            for (var level = 1; level <= Levels; level++) AddLevel(row, design, chapter, level, cleared);
        return row;
    }

    static void AddLocked(SceneObject row, ChapterInfor design, string opens)
    {
        row.AddImage(ConfigManager.GetChapterImg(design.sprite) ?? "", 40, TileTop, 340, 272).Look = Look.Grey;
        row.AddIcon("Lock", 210, TileTop + 136, 110);
        row.AddText(opens, 420, TileTop, 460, 272, Letters.Soft(42), wraps: true);
        row.Add<Button>().Clicked = () => PopupMessage.Create(MessagePopupType.TEXT, opens);
    }

    public static string Title(int chapter) =>
        $"{Localization.Get("Chapter")} {chapter + 1}. {Localization.Get(ConfigManager.chapterConfigs.Find(chapter)!.codeName)}";

    static void AddLevel(SceneObject row, ChapterInfor design, int chapter, int level, int cleared)
    {
        var tile = row.AddBox($"Chapter{chapter + 1}Level{level}", 26 + (level - 1) * TileStep, TileTop, TileWidth, TileWidth);
        tile.AddFilledFrame("slot", colours[level - 1]);
        tile.AddImage(ConfigManager.GetChapterImg(design.sprite) ?? "", 28, 56, 220, 176);
        tile.AddText(Localization.Format("BattlePlayerLevel", level), 16, 14, TileWidth - 32, 52, Letters.Bright(36));
        if (cleared < level - 1) tile.AddLock(pressed: static () => PopupMessage.Say("PopupSelectHardMode_LevelBefore"));
        else AddState(tile, design, chapter, level);
    }

    /// <summary>Shows a level's state. An earned reward that hasn't been claimed is shown first; after that a press starts the battle.</summary>
    static void AddState(SceneObject tile, ChapterInfor design, int chapter, int level)
    {
        var account = UserInfo.Current;
        var best = account.GetCurrentHighestWaveInHardMode(chapter, level) + 1;
        var isTaken = account.FindChapter(chapter)!.IsTaken(0, level);
        var button = tile.Add<Button>();
        if (!isTaken && best >= design.rewardInMode[level].rewardInWaves[0].requireWave)
        {
            tile.AddIcon("Gift", TileWidth / 2, 146, 130);
            tile.AddDot(TileWidth - 22, 22);
            tile.AddText(Localization.Get("BtnClaim"), 16, 212, TileWidth - 32, 52, Letters.Bright(36) with { Colour = Ink.Gold });
            button.OnClick(() => GameClient.Instance!.RequestNhanThuongChapter(chapter, level, 0));
            return;
        }
        if (isTaken) tile.AddIcon("Check", TileWidth / 2, 150, 110);
        tile.AddText($"{best}/{design.WaveCount}", 16, 212, TileWidth - 32, 52, Letters.Bright(36));
        button.OnClick(() => PopupHardModeInfo.Creat(chapter, level, isClaimed: isTaken));
    }
}
