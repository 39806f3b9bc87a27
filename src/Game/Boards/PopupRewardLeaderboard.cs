namespace WindingKeep.Boards;

/// <summary>The prizes for the best players of a season, shown as steps with a cup on top.</summary>
public sealed class PopupRewardLeaderboard : Popup<PopupRewardLeaderboard>
{
    const float Width = 920, StepsTop = 352, Step = 164, Highest = 1500, CupDrop = 160, RiseSeconds = 0.25f, RiseAfter = 0.05f;

    PopupPanel panel = null!;

    public static readonly Template Template = Define(static popup =>
        popup.panel = popup.AddPanel(Localization.Get("PopupRewardLeaderboard_Title"), Highest, isWide: true, ribbon: Tint.Gold, hasButtons: false));

    public static PopupRewardLeaderboard Creat(List<RewardLeaderBoard> bands) => Open(popup => popup.Init(bands));

    void Init(List<RewardLeaderBoard> bands)
    {
        var content = panel.Fit(StepsTop + bands.Count * Step + 18, Highest);
        content.AddPicture("ui/rays", Width / 2, 190, 760).Opacity = 0.3f;
        // The steps are added from the bottom up, so that each one covers the one below.
        for (var i = bands.Count - 1; i >= 0; i--)
        {
            var step = RewardLBItem.Create(content, i, StepsTop + i * Step);
            step.SetUp(bands[i]);
            Arrive(step.Object, -Step, (bands.Count - 1 - i) * RiseAfter);
        }
        Arrive(content.AddPicture("icons/Trophy_Gold", Width / 2, 176, 350).Object, CupDrop, bands.Count * RiseAfter);
    }

    static void Arrive(SceneObject thing, float from, float after)
    {
        var rect = thing.Rect!;
        var place = rect.AnchoredPosition;
        rect.AnchoredPosition = place + new System.Numerics.Vector2(0, from);
        rect.SlideTo(place, RiseSeconds).Ease(Ease.OutBack).After(after);
    }
}
