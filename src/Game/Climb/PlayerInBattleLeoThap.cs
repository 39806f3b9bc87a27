namespace WindingKeep.Climb;

/// <summary>The boosts that were chosen in a climb, and what they add up to.</summary>
public sealed class PlayerInBattleLeoThap
{
    /// <summary>Points for critical hits, else percent of what the tower begins with.</summary>
    public Dictionary<TypeStats, float> buffCurrent { get; } = new()
    {
        [TypeStats.ATK] = 0, [TypeStats.RANGE] = 0, [TypeStats.SPEED] = 0, [TypeStats.CRITDMG] = 0, [TypeStats.CRITRATE] = 0,
    };

    /// <summary>In the order in which they were chosen, also twice.</summary>
    public List<BuffType> listBuffs { get; } = [];

    /// <summary>The name of a boost tells what it strengthens: RANGE_CRITDMG the range, and then critical hits. One that strengthens nothing for good adds nothing.</summary>
    public void AddStats(BuffStat boost)
    {
        var words = boost.Type.ToString().Split('_');
        for (var i = 0; i < words.Length; i++)
            if (Enum.TryParse<TypeStats>(words[i], out var stat) && buffCurrent.ContainsKey(stat)) buffCurrent[stat] += i == 0 ? boost.Param1 : boost.Param2;
    }
}
