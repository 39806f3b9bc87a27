namespace WindingKeep.Battle;

/// <summary>Draws the cells of a board that strengthen the tower on them.</summary>
public static class BuffCells
{
    /// <summary>The talent that lights up such cells. Without it there are none.</summary>
    public const string Talent = "BlockAura";

    static readonly TypeStats[] kinds = [TypeStats.ATK, TypeStats.SPEED, TypeStats.RANGE];

    /// <summary>Returns the cells of open ground that aren't at the edge of the board.</summary>
    public static List<Vector2Board> GetAllBlockCanRandomBuff(Vector2Board size, IEnumerable<BoardInfor> boardInfors)
    {
        var named = boardInfors.SelectMany(b => b.pos ?? []).Select(pos => (pos.x, pos.y)).ToHashSet();
        var free = new List<Vector2Board>();
        for (var x = 2; x < size.x; x++)
            for (var y = 2; y < size.y; y++)
                if (!named.Contains((x, y))) free.Add(new Vector2Board(x, y));
        return free;
    }

    /// <summary>
    /// Returns the cells that are lit from the start. The other free ones go into
    /// <paramref name="availableBuffBlocks"/> for later.
    /// </summary>
    public static List<BuffBlock> RandomBuffBlock(List<Vector2Board> free, List<TowerAttribute> applyAttributes,
        List<BuffBlock> availableBuffBlocks, TalentInfo? talent, RandomSource random)
    {
        availableBuffBlocks.Clear();
        var lit = new List<BuffBlock>();
        if (talent is null || ConfigManager.GetTalentConfigInfo(talent.codeName)?.talentLvInfos is not { Count: > 0 } levels) return lit;

        var own = talent.currentLv < 0 ? null : levels[Math.Min(talent.currentLv, levels.Count - 1)];
        for (var i = 0; i < own?.count && free.Count > 0; i++) lit.Add(Light(own.stats));
        foreach (var slate in applyAttributes)
            if (ConfigManager.IsGroundAttribute(slate.attributeType))
                for (var i = 0; i < slate.value[0] / 1000 && free.Count > 0; i++)
                    lit.Add(Light(levels[0].stats, slate.attributeType == AttributeType.Mas_SpeedSlate ? TypeStats.SPEED : TypeStats.ATK));
        while (free.Count > 0) availableBuffBlocks.Add(Light(levels[0].stats));
        return lit;

        BuffBlock Light(float stats, TypeStats? kind = null)
        {
            var at = random.Next(free.Count);
            var cell = new BuffBlock(free[at], kind ?? kinds[random.Next(kinds.Length)], stats);
            free.RemoveAt(at);
            return cell;
        }
    }
}
