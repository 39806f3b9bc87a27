/*
 * Compares the chapters with the tuning values and the boards, which are matched by index. Every
 * chapter in the table is checked, even those beyond RealChapterCount.
 */
namespace WindingKeep.Workbench.Checks;

/// <summary>Every chapter has a board, hard levels and rewards, and the settings that every battle needs are there.</summary>
sealed class ChapterRule : ContentRule
{
    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        var chapters = tables.Chapters._allChapterInfors;
        // A missing value reads as 0 and is reported by the same test as one that is too small.
        var playable = tables.Tuning.Int("RealChapterCount", 0);
        if (playable < 1 || playable > chapters.Count) yield return $"otherConfig RealChapterCount: {playable} does not fit {chapters.Count} chapters";
        foreach (var key in (string[])["StartGoldNormal", "needToSummon"])
            if (tables.Tuning.Int(key, 0) <= 0) yield return $"otherConfig {key}: a battle needs it";
        for (var i = 0; i < chapters.Count; i++)
        {
            var (where, chapter) = ($"Chapters/Chapter_{i}_Config", chapters[i]!);
            if (i >= tables.Boards!.chapterBoards.Count) yield return $"BattleGround chapter {i}: there is no board";
            if (chapter.listHardModes.Length == 0) yield return $"{where} listHardModes: no hard levels";
            // Only the first entry is looked at, and an empty list fails the pattern too.
            if (chapter.rewardPlayChapter is not [var first, ..] || !first.ContainsKey("MasteryExpPlayChapter"))
                yield return $"{where} rewardPlayChapter: MasteryExpPlayChapter is missing";
            // There must be one entry more than there are hard levels: 3 hard levels need 4.
            if (chapter.rewardInMode.Length != chapter.listHardModes.Length + 1) yield return $"{where} rewardInMode: an entry for each level is needed";
        }
    }
}
