namespace WindingKeep.Climb;

/// <summary>The boosts that the player has chosen in a climb, and their sums.</summary>
public sealed class PlayerInBattleLeoThap
{
    /// <summary>The sum for each value. Critical hits are in points, the others in percent of the tower's base value.</summary>
    public Dictionary<TypeStats, float> buffCurrent { get; } = new()
    {
        [TypeStats.ATK] = 0, [TypeStats.RANGE] = 0, [TypeStats.SPEED] = 0, [TypeStats.CRITDMG] = 0, [TypeStats.CRITRATE] = 0,
    };

    /// <summary>The boosts in the order in which they were chosen. A boost can occur more than once.</summary>
    public List<BuffType> listBuffs { get; } = [];

    /// <summary>
    /// Adds a boost. Its name tells what it raises: RANGE_CRITDMG raises the range by Param1 and critical damage by Param2. Boosts
    /// that only give something once add nothing.
    /// </summary>
    public void AddStats(BuffStat boost)
    {
        var words = boost.Type.ToString().Split('_');
        for (var i = 0; i < words.Length; i++)
            if (Enum.TryParse<TypeStats>(words[i], out var stat) && buffCurrent.ContainsKey(stat)) buffCurrent[stat] += i == 0 ? boost.Param1 : boost.Param2;
    }
}
