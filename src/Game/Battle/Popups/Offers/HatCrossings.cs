namespace WindingKeep.Battle;

/// <summary>How hats cross each other on the table. Whoever watches closely knows at the end where each one went.</summary>
public static class HatCrossings
{
    const int ForShow = 7;

    /// <summary>Where the hat from each place ends, for what is now under the places to be what was under it before.</summary>
    public static int[] EndsOf(IReadOnlyList<ItemType?> before, IReadOnlyList<ItemType?> after)
    {
        var ends = new int[before.Count];
        var isFound = new bool[before.Count];
        for (var place = 0; place < after.Count; place++)
        {
            var hat = Enumerable.Range(0, before.Count).First(h => !isFound[h] && ReferenceEquals(before[h], after[place]));
            (ends[hat], isFound[hat]) = (place, true);
        }
        return ends;
    }

    /// <summary>Pairs of places whose hats change with each other: some only for the show, the last ones bring each hat to its end.</summary>
    public static List<(int One, int Other)> Plan(int[] ends, RandomSource random)
    {
        var crossings = new List<(int One, int Other)>();
        var standing = Enumerable.Range(0, ends.Length).ToArray();

        void Cross(int one, int other)
        {
            crossings.Add((one, other));
            (standing[one], standing[other]) = (standing[other], standing[one]);
        }

        for (var i = 0; i < ForShow; i++)
        {
            var one = random.Next(ends.Length);
            var other = (one + 1 + random.Next(ends.Length - 1)) % ends.Length;
            if (i > 0 && crossings[^1] is var last && (last == (one, other) || last == (other, one))) other = Enumerable.Range(0, ends.Length).First(p => p != one && p != other);
            Cross(one, other);
        }
        for (var place = 0; place < ends.Length; place++)
            if (ends[standing[place]] != place) Cross(place, Array.FindIndex(standing, hat => ends[hat] == place));
        return crossings;
    }
}
