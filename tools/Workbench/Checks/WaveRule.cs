namespace WindingKeep.Workbench.Checks;

/// <summary>Waves are numbered without gaps and use gates that the board has.</summary>
sealed class WaveRule : ContentRule
{
    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        IEnumerable<IEnumerable<BoardInfor>> boards =
        [
            .. tables.Boards!.chapterBoards.Take(tables.Chapters._allChapterInfors.Count).Select(b => b.boardInfors), tables.Boards.tutorialBoardInfors.boardInfors,
            .. tables.LeoThap!.mapRandom.Select(m => m.boardInfors), .. tables.PvP!.mapRandom!.Select(m => m.boardInfors!),
        ];
        return
        [
            .. Battles(tables).SelectMany(battle => Numbers(battle.Waves).Select(problem => $"{battle.Where}: {problem}")),
            .. Battles(tables).Zip(boards).SelectMany(b => b.First.Waves.SelectMany(wave => Gates($"{b.First.Where} wave {wave.stageNum}", wave.Groups, b.Second))),
            .. RockBuilders(tables).SelectMany(m => Gates(m.Where, m.Layout.waveInfor, m.Layout.boardInfors)),
            .. TowerRushes(tables).SelectMany(m => Gates(m.Where, m.Layout.waveInfor, m.Layout.boardInfors)),
        ];
    }

    static IEnumerable<string> Numbers(IReadOnlyList<WaveInfor> waves)
    {
        if (waves.Count == 0) yield return "there are no waves";
        for (var i = 0; i < waves.Count; i++)
        {
            if (waves[i].stageNum != i + 1) yield return $"wave {i + 1} has the number {waves[i].stageNum}";
            if (!waves[i].Groups.Any()) yield return $"wave {i + 1} is empty";
        }
    }

    static IEnumerable<string> Gates(string where, IEnumerable<BotGateInfor> groups, IEnumerable<BoardInfor> board) =>
        groups.Select(g => g.type).Distinct().Where(gate => gate > BLOCKTYPE.GATE3 || !board.Any(b => b.type == gate && b.pos is { Length: > 0 }))
            .Select(gate => $"{where}: the board has no {gate}");
}
