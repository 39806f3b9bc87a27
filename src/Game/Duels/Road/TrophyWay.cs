namespace WindingKeep.Duels;

/// <summary>Calculates where things are on the trophy road. Heights count from its lower end.</summary>
public static class TrophyWay
{
    public const float bottomSpace = 200, itemShortHeight = 400, itemWithRibbonHeight = 560;
    const float BendOfRank = -140, BendOfStep = 100, Middle = 540;

    static TrophyConfig Table => ConfigManager.trophyConfig;

    public static int Count => Table.listTrophyRequire.Length;

    /// <summary>True for a rank, false for a step on the way to the next rank.</summary>
    public static bool IsNamed(int rank) => !string.IsNullOrEmpty(Table.listRankName[rank]);

    /// <summary>Returns the land of a rank. A step lies in the land of the rank before it.</summary>
    public static string LandOf(int rank)
    {
        while (rank > 0 && !IsNamed(rank)) rank--;
        return Table.listRankName[rank];
    }

    /// <summary>Returns the height of a rank's part of the road.</summary>
    public static float ButtonHeight(int rank) => IsNamed(rank) ? itemWithRibbonHeight : itemShortHeight;

    /// <summary>Returns the height at which a rank begins. For the number after the last rank, returns the end of the road.</summary>
    public static float CalculatePositionY(int rank)
    {
        var height = bottomSpace;
        for (var below = 0; below < Math.Min(rank, Count); below++) height += ButtonHeight(below);
        return height;
    }

    static float MiddleOf(int rank) => CalculatePositionY(rank) + ButtonHeight(rank) / 2;

    /// <summary>Returns the height to which so many trophies lead. The number that a rank requires leads to its middle.</summary>
    public static float CalculateFillHeight(int trophies)
    {
        var (required, next) = (Table.listTrophyRequire, Table.GetRankIdxFromTrophy(trophies));
        if (next >= Count) return CalculatePositionY(Count);
        if (next == 0) return CalculatePositionY(0) + ButtonHeight(0) / 2 * trophies / required[0];
        var share = Math.Max(0, trophies - required[next - 1]) / (float)(required[next] - required[next - 1]);
        return MiddleOf(next - 1) + share * (MiddleOf(next) - MiddleOf(next - 1));
    }

    /// <summary>Returns the rank in whose part of the road a height lies.</summary>
    public static int RankAt(float height)
    {
        var rank = 0;
        while (rank < Count - 1 && height >= CalculatePositionY(rank + 1)) rank++;
        return rank;
    }

    /// <summary>Returns how far the road is from the left at a height. It bends to one side at each rank and to the other at each step.</summary>
    public static float Across(float height)
    {
        var rank = RankAt(height);
        var share = (height - CalculatePositionY(rank)) / ButtonHeight(rank);
        return Middle + (IsNamed(rank) ? BendOfRank : BendOfStep) * MathF.Sin(MathF.PI * Math.Clamp(share, 0, 1));
    }

    /// <summary>
    /// Returns the list of claims to which a rank belongs. Those above the last rank that is kept have a list of their own,
    /// because they can be reached and claimed anew in each season.
    /// </summary>
    static List<int>? ClaimsOf(RewardTrophyData? road, int rank) =>
        Table.listTrophyRequire[rank] > ConfigManager.pvpConfig.MocRankTruongThanh ? road?.listRankTruongThanhClaimed : road?.listClaimed;

    /// <summary>Returns null when the account doesn't know the rank yet.</summary>
    public static bool? IsClaimed(RewardTrophyData? road, int rank) => ClaimsOf(road, rank) is { } claims && rank < claims.Count ? claims[rank] > 0 : null;

    /// <summary>Returns the lowest rank whose reward hasn't been claimed.</summary>
    public static int FirstUnclaimed(RewardTrophyData? road) => Math.Max(0, Enumerable.Range(0, Count).FirstOrDefault(rank => IsClaimed(road, rank) == false));
}
