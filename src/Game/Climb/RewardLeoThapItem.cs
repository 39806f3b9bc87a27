namespace WindingKeep.Climb;

/// <summary>The reward of a place: a podium step with a cup for the first three, a row for each group of places below.</summary>
public sealed class RewardLeoThapItem : Component
{
    const float Gap = 12, StepTile = 126, RowTile = 112;

    /// <summary>The groups of places below the podium that get the same reward. Places count from 0.</summary>
    public static readonly IReadOnlyList<(int First, int Last)> Bands = [(3, 4), (5, 6), (7, 9)];

    static readonly string[] cups = ["Trophy_Gold", "Trophy_Silver", "Trophy_Bronze"];

    /// <summary>Shows the reward. The place counts from 0.</summary>
    public void LoadReward(GeneralReward reward, int rankID)
    {
        var width = Object.Rect!.Width;
        if (rankID < PodiumSteps.Count)
        {
            Object.AddIcon(cups[rankID], width / 2, 122, 200);
            Object.AddText((rankID + 1).ToString(), width / 2 - 100, 66, 200, 80, Letters.Bright(52));
            AddItems(reward, width / 2, Object.Rect.Height - 176, StepTile);
        }
        else
        {
            Object.AddText(BandOf(rankID), 40, 0, 300, Object.Rect.Height - 6, Letters.Strong(52));
            AddItems(reward, width - 104, 10, RowTile);
        }
    }

    static string BandOf(int rankID)
    {
        var (first, last) = Bands.Last(band => band.First <= rankID);
        return $"{first + 1} - {last + 1}";
    }

    void AddItems(GeneralReward reward, float middle, float top, float size)
    {
        var items = PreviewRewardInChest.ContentsOf(reward).OrderByDescending(static item => item.Key.StartsWith(RewardChung.ChestPrefix, StringComparison.Ordinal)).ToList();
        var left = middle - (items.Count * (size + Gap) - Gap) / 2;
        for (var i = 0; i < items.Count; i++)
            Object.AddTile("", "", left + i * (size + Gap), top, size).Object.Add<ItemChung>().SetItem(items[i].Key, items[i].Value, 1);
    }
}
