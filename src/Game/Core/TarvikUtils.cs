namespace WindingKeep.Core;

public static class TarvikUtils
{
    /// <summary>Distinct numbers from 0 up to, not including, the bound, in the order drawn.</summary>
    public static List<int> GetRandomListIndex(int maxIndex, int n)
    {
        var left = Enumerable.Range(0, Math.Max(0, maxIndex)).ToList();
        var drawn = new List<int>();
        while (drawn.Count < n && left.Count > 0)
        {
            var place = World.Current.Random.Next(left.Count);
            drawn.Add(left[place]);
            left.RemoveAt(place);
        }
        return drawn;
    }
}
