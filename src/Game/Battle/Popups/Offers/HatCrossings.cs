namespace WindingKeep.Battle;

/// <summary>Plans how the hats swap places on the table. A player who watches closely can follow each one.</summary>
public static class HatCrossings
{
    const int ForShow = 7;

    /// <summary>
    /// Returns for each hat the place where it must end, so that the items under the places change from
    /// <paramref name="before"/> to <paramref name="after"/>.
    /// </summary>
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

    /// <summary>Returns the pairs of places whose hats swap, in order. The first are only for show, the last bring each hat to its end.</summary>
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
