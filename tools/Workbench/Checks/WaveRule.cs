using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Checks;

/// <summary>Waves are numbered without gaps, use gates that the board has, and pay.</summary>
sealed class WaveRule : ContentRule
{
    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        if (tables.Tuning.Int("RealChapterCount", 0) is < 1 or > 99 || tables.Tuning.Int("RealChapterCount", 0) > tables.Chapters._allChapterInfors.Count) yield return "otherConfig: RealChapterCount does not fit the chapters";
        if (tables.Tuning.Int("StartGoldNormal", 0) <= 0 || tables.Tuning.Int("needToSummon", 0) <= 0) yield return "otherConfig: a battle needs coins and a price";
        for (var i = 0; i < tables.Chapters._allChapterInfors.Count; i++)
        {
            var where = $"Chapters/Chapter_{i}_Config";
            if (tables.Chapters._allChapterInfors[i] is not { } chapter)
            {
                yield return $"{where} is missing";
                continue;
            }
            var gates = tables.Boards!.chapterBoards[i].boardInfors.Where(b => b.type <= BLOCKTYPE.GATE3).Select(b => b.type).ToHashSet();
            foreach (var problem in Waves(chapter.allWaveInfor.waveInfors, gates)) yield return $"{where}: {problem}";
            if (chapter.listHardModes.Length == 0) yield return $"{where}: no hard levels";
            if (chapter.rewardPlayChapter.Length == 0 || !chapter.rewardPlayChapter[0].ContainsKey("MasteryExpPlayChapter")) yield return $"{where}: rewardPlayChapter needs MasteryExpPlayChapter";
            if (chapter.rewardInMode.Length != chapter.listHardModes.Length + 1) yield return $"{where}: rewardInMode needs an entry for each level";
        }
        foreach (var problem in Waves(tables.Chapters._tutorial.allWaveInfor.waveInfors, [BLOCKTYPE.GATE1])) yield return $"TutorialConfig: {problem}";
    }

    static IEnumerable<string> Waves(List<WaveInfor> waves, HashSet<BLOCKTYPE> gates)
    {
        if (waves.Count == 0) yield return "there are no waves";
        for (var i = 0; i < waves.Count; i++)
        {
            if (waves[i].stageNum != i + 1) yield return $"wave {i + 1} has the number {waves[i].stageNum}";
            if (!waves[i].Groups.Any()) yield return $"wave {i + 1} is empty";
            foreach (var group in waves[i].Groups)
                if (!gates.Contains(group.type)) yield return $"wave {i + 1} uses {group.type}, which the board lacks";
        }
    }
}
