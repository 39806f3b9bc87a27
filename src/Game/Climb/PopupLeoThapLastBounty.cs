/*
 * Shows how a climb ended, with the first three places on a podium and the others in rows below.
 * Creat opens the popup with the panel from the template, and Show then fills it once. The claim
 * is sent from OnCleanUp rather than from the button, so closing by the back key claims the reward
 * too. The podium counts places from 0 and the rows count from 1.
 */
namespace WindingKeep.Climb;

/// <summary>The final ranking of a climb. Closing it claims the reward.</summary>
public sealed class PopupLeoThapLastBounty : Popup<PopupLeoThapLastBounty>
{
    const float StepWidth = 300, StepGap = 10, StepsBottom = 500, RowsTop = 572, TagRoom = 58, Width = 920, GrowStep = 0.3f, FirstGrows = 0.25f, ShareHeight = -892;

    /// <summary>
    /// The upper edges of the steps for places 0, 1 and 2. All end at 500, so the steps are 382,
    /// 346 and 320 high.
    /// </summary>
    static readonly float[] stepTops = [118, 154, 180];

    SceneObject content = null!;

    public static readonly Template Template = Define(static popup =>
    {
        var places = ConfigManager.leoThapConfig.maxPlayersInGroups;
        // The top of the row after the last one serves as the panel's height. With ten places and
        // a mark for falling that is 572 + 7 * 100 + 58 = 1330.
        var panel = popup.AddPanel(Localization.Get("PopupLeoThapLastBounty_Title"), TopOf(places + 1), isWide: true, ribbon: Tint.Gold, hasClose: false);
        popup.content = panel.Content;
        panel.AddMainButton(Localization.Get("BtnClaim"), () => popup.OnCloseBtnClick(false)).Object.Name = "ClaimClimb";
    });

    public static PopupLeoThapLastBounty Creat(List<UserLeoThapData>? listUsers) => Open(popup => popup.Show(listUsers ?? []));

    /// <summary>
    /// Counts places from 1 and starts at 4, the first below the podium. Only the falling mark
    /// needs extra room, because the rising mark fits between the podium's end at 500 and the first
    /// row at 572.
    /// </summary>
    static float TopOf(int place) => RowsTop + (place - PodiumSteps.Count - 1) * PopupLeoThapItem.Step + (place > PopupLeoThapItem.Staying && ClimbRank.CanFall ? TagRoom : 0);

    void Show(List<UserLeoThapData> users)
    {
        content.AddText(ClimbRank.NameOf(ClimbRank.Own), 0, -4, Width, 64, Letters.Strong(46, TextAlign.Centre));
        // Builds up to the winner: the third place grows after 0.25 s, the second after 0.55 s and
        // the first after 0.85 s, each with its sound.
        for (var place = PodiumSteps.Count - 1; place >= 0; place--)
        {
            var after = FirstGrows + (PodiumSteps.Count - 1 - place) * GrowStep;
            AddWinner(place, users.ElementAtOrDefault(place)).Grow(after);
            Delay.Real(this, after, static () => QuarnTools.PlaySound("reward_screen"));
        }
        if (ClimbRank.CanRise) content.AddArrowTag(Localization.Get("PopupLeoThap_Up"), Width / 2, RowsTop - 40, Tint.Green, isUp: true);
        var rows = new List<SceneObject>();
        for (var place = PodiumSteps.Count + 1; place <= ConfigManager.leoThapConfig.maxPlayersInGroups; place++)
        {
            var item = PopupLeoThapItem.Create(content, 0, TopOf(place), Width);
            item.SetStats(users.ElementAtOrDefault(place - 1), place);
            rows.Add(item.Object);
        }
        rows.ComeIn();
        var own = users.FindIndex(static user => user.GID == UserInfo.Current.GID);
        // FindIndex gives -1 if the player isn't listed, which the range excludes. Adding the
        // index requires the message types for the first three places to have consecutive values
        // in that order.
        if (own is >= 0 and < PodiumSteps.Count) ClanShare.Offer(ShareHeight, ClanShare.Of(SrvMssType.Top1LeoThapSrvMss + own));
        if (ClimbRank.CanFall) content.AddArrowTag(Localization.Get("PopupLeoThap_Down"), Width / 2, TopOf(PopupLeoThapItem.Staying + 1) - 34, Tint.Red, isUp: false);
    }

    SceneObject AddWinner(int place, UserLeoThapData? user)
    {
        var step = content.AddStep(place, 0, StepWidth, StepGap, stepTops[place], StepsBottom);
        // The results are placed from the step's lower edge, so they line up across steps of
        // different heights.
        var height = StepsBottom - stepTops[place];
        step.Name = "Climber" + (place + 1).ToString();
        step.AddPlace(place + 1, StepWidth / 2, 8, 124);
        step.AddText(user?.displayName ?? "---", 22, 72, 256, 100, Letters.Bright(42) with { IsPlain = true }, wraps: true);
        // A step that nobody holds keeps its number and the dashes but gets no results.
        if (user is null) return step;
        step.AddText(PopupLeoThapItem.WaveOf(user), 20, height - 154, 260, 54, Letters.Bright(42) with { Colour = Ink.Gold });
        step.AddText(Prices.Write("ATK", " " + ConfigManager.RoundDMGNumberToInt(user.dmgInFinalWave)), 20, height - 102, 260, 64, Letters.Bright(36));
        return step;
    }

    public override void OnBackBtnClick() => OnCloseBtnClick(true);

    /// <summary>
    /// Runs when the popup is cleaned up. The answer to this request updates the account and brings
    /// the reward.
    /// </summary>
    public override void OnCleanUp() => GameClient.Instance!.RequestClaimRewardLeoThap();
}
