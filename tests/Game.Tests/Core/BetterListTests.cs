/*
 * Leads one BetterList through adding, sorting, removing and growing; each step starts from what
 * the previous one left.
 */
namespace WindingKeep.Tests;

public class BetterListTests
{
    [Fact]
    public void A_list_grows_by_doubling_and_keeps_its_order()
    {
        var list = new BetterList<string>();
        Assert.Null(list.Pop());
        Assert.False(list.Remove("a"));
        foreach (var letter in "bca") list.Add(letter.ToString());
        // Index 5 is beyond the three letters, so d is appended: bca becomes bcad.
        list.Insert(5, "d");
        list.Insert(1, "e");
        Assert.Equal("becad", string.Concat(list));
        list.Sort(static (one, other) => (one == "e").CompareTo(other == "e"));
        Assert.Equal("bcade", string.Concat(list));
        Assert.Equal(("e", true, 1, false), (list.Pop(), list.Remove("b"), list.IndexOf("a"), list.Contains("b")));
        // An index out of range is ignored, so c, a and d remain.
        list.RemoveAt(9);
        Assert.Equal(3, list.ToArray()!.Length);
        list.Clear();
        Assert.Equal((0, 3), (list.size, list.buffer!.Length));
        list.Release();
        for (var i = 0; i < 33; i++) list.Add("x");
        // 33 items don't fit into 32, and the next doubling gives 64.
        Assert.Equal(64, list.buffer!.Length);
    }
}
