/*
 * Draws the star counter, the bar and its prizes, and leaves out stars whose flight hasn't ended.
 * OnWake makes one point and one prize for each milestone, so the same index fits points, prizes
 * and Milestones. LoadRewardMilestone redraws all of it from the current account less the flying
 * stars. Await raises that number and starts a flight, and PlusStar lowers it again on landing.
 */
namespace WindingKeep.Quests;

/// <summary>Shows how many stars the player has and the prizes they unlock. Stars that are still flying here aren't counted yet.</summary>
sealed class StarSky : Component
{
    const float BarLeft = 44, BarTop = 330, BarWidth = 832, BarHeight = 44, FirstPoint = 231, LastPoint = 831, StarX = 76, StarEdge = 128, PreviewTop = 146;

    readonly List<ItemLoginAchievementReward> prizes = [];
    readonly List<float> points = [];
    Label title = null!, count = null!;
    Image star = null!;
    KitBar bar = null!;
    PreviewRewardInChest preview = null!;
    long flying;

    static List<RewardDoneWave> Milestones => ConfigManager.loginAchievementConfig.rewardInAchievement;

    public string Title { set => title.Text = value; }

    protected override void OnWake()
    {
        Object.AddPictureWindow("ui/night", 0, 0, 920, 430, 36);
        title = Object.AddText("", 40, 14, 720, 60, Letters.Bright(36, TextAlign.Start) with { Colour = Ink.Gold });
        bar = Object.AddBar(BarLeft, BarTop, BarWidth, BarHeight, colour: Tint.Yellow);
        preview = Object.AddBox("Preview", 0, PreviewTop, 920, 0).Add<PreviewRewardInChest>();
        // Four milestones give a step of 600 / 3 = 200 and points at 231, 431, 631 and 831. With a
        // single one, Max prevents a division by zero that would make its point NaN.
        var step = (LastPoint - FirstPoint) / Math.Max(1, Milestones.Count - 1);
        for (var i = 0; i < Milestones.Count; i++)
        {
            points.Add(FirstPoint + i * step);
            var prize = Object.AddBox($"Prize{i + 1}", points[i] - 75, 120, 150, 310).Add<ItemLoginAchievementReward>();
            prize.Preview = preview;
            prizes.Add(prize);
        }
        star = Object.AddIcon("Star", StarX, BarTop + 14, 150);
        count = Object.AddText("", StarX - 60, BarTop - 18, 120, 72, Letters.Bright(50));
    }

    public void LoadRewardMilestone()
    {
        // Flying stars may exceed what the account holds so far, so the difference stops at 0.
        var stars = Math.Max(0, (UserInfo.Current.gamer?.loginAchievementData?.missionProgress ?? 0) - flying);
        count.Text = ConfigManager.RoundNumberToInt(stars);
        for (var i = 0; i < prizes.Count; i++) prizes[i].SetItem(Milestones[i], stars);
        bar.Share = (PlaceOf(stars) - BarLeft) / BarWidth;
    }

    /// <summary>The end of the bar for a number of stars. The prizes are evenly spaced, whatever the number of stars between them.</summary>
    float PlaceOf(long stars)
    {
        // If the first prize needs 10 stars, 5 stars end at 128 + (231 - 128) * 5 / 10 = 179.5.
        // From the last milestone on, the bar is full.
        var (place, need) = (StarEdge, 0);
        for (var i = 0; i < points.Count; i++)
        {
            var next = Milestones[i].requireWave;
            if (stars < next) return place + (points[i] - place) * (stars - need) / Math.Max(1, next - need);
            (place, need) = (points[i], next);
        }
        return BarLeft + BarWidth;
    }

    public void Await(long stars, Vector2 from)
    {
        if (SpawnResourceController.Instance is not { } flights) return;
        // Counted before the redraw, so that the number doesn't rise until the stars land.
        flying += stars;
        LoadRewardMilestone();
        flights.Fly(RewardChung.STAR, stars, from, star.Rect.MiddleOnCanvas, PlusStar);
    }

    void PlusStar(long stars)
    {
        if (this == null) return;
        flying -= stars;
        // A landing during the previous punch would otherwise start from a star that is still
        // enlarged.
        Tween.StopAll(star.Object);
        star.Object.LocalScale = Vector3.One;
        Tween.PunchScale(star.Object, new Vector3(0.12f), 0.25f, 2).InRealTime();
        LoadRewardMilestone();
    }
}
