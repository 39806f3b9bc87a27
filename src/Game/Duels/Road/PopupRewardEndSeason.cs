namespace WindingKeep.Duels;

/// <summary>Shows what the present season can still bring, from the player's rank upwards.</summary>
public sealed class PopupRewardEndSeason : Popup<PopupRewardEndSeason>
{
    const float Step = 250, Gap = 16, Highest = 1500;

    PopupPanel panel = null!;

    public static readonly Template Template = Define(static popup =>
        popup.panel = popup.AddPanel(Localization.Get("PopupRewardEndSeason_Title"), Highest, isWide: true, ribbon: Tint.Purple, hasButtons: false));

    public static PopupRewardEndSeason Create() => Open(static popup => popup.Init());

    void Init()
    {
        var bands = ConfigManager.rewardEndSeasonConfig.listEndSeasonRewards;
        // A player who has reached all ranks still sees the last one.
        var first = Math.Min(RewardEndSeasonConfig.FindEndSeasonRewardIndex(bands, UserInfo.Current.pvpTrophy?.highestTrophy ?? 0), bands.Count - 1);
        var content = panel.Fit((bands.Count - first) * Step - Gap, Highest);
        var rows = new List<SceneObject>();
        for (var i = first; i < bands.Count; i++)
        {
            var row = SeasonItemReward.Create(content, (i - first) * Step);
            row.SetItem(bands[i], isHighlight: i == first);
            rows.Add(row.Object);
        }
        rows.ComeIn();
    }
}
