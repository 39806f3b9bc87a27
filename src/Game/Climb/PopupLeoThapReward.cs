/*
 * Creat fills a freshly opened popup from a list indexed by place: podium steps first, then one
 * row per band in RewardLeoThapItem.Bands. The local Load puts a RewardLeoThapItem on each piece,
 * and that component draws the cup or place range and the items.
 */
namespace WindingKeep.Climb;

/// <summary>Shows the rewards of a rank by place.</summary>
public sealed class PopupLeoThapReward : Popup<PopupLeoThapReward>
{
    const float StepWidth = 292, StepGap = 12, StepsLeft = 10, StepsBottom = 600, RowStep = 156, RowHeight = 140, RowsTop = 636;

    static readonly float[] stepTops = [24, 92, 136];

    PopupPanel panel = null!;

    /// <summary>
    /// The height follows the number of bands: three give 636 + 2 * 156 + 140 = 1088.
    /// </summary>
    public static readonly Template Template = Define(static popup =>
        popup.panel = popup.AddPanel(" ", RowsTop + (RewardLeoThapItem.Bands.Count - 1) * RowStep + RowHeight, isWide: true, ribbon: Tint.Gold, hasButtons: false));

    public static PopupLeoThapReward Creat(List<GeneralReward> listReward, int rank)
    {
        var popup = Open();
        popup.panel.TitleText = ClimbRank.NameOf(rank);
        var content = popup.panel.Content;
        for (var place = 0; place < PodiumSteps.Count; place++)
            Load(content.AddStep(place, StepsLeft, StepWidth, StepGap, stepTops[place], StepsBottom), place);
        // A row shows the reward of its band's first place, so the band (3, 4) reads
        // listReward[3].
        foreach (var (i, (first, _)) in RewardLeoThapItem.Bands.Index()) Load(content.AddRow(0, RowsTop + i * RowStep, 920, RowHeight), first);
        return popup;

        void Load(SceneObject made, int place)
        {
            // A place beyond the end of the list keeps its empty step or row.
            if (place < listReward.Count) made.Add<RewardLeoThapItem>().LoadReward(listReward[place], place);
        }
    }
}
