namespace WindingKeep.Duels;

/// <summary>
/// The road through all lands, on which the first tower of the team walks as far as the player's trophies lead. It has only a few
/// rows, which move along with what is seen.
/// </summary>
public sealed class TrophyRoad : Component
{
    const int maxObjInPool = 7;
    const float Hidden = 60, StartHeight = 420, BelowStart = 100, WalkSeconds = 1.2f, MarkWidth = 220, MarkHeight = 230, Feet = 140;

    readonly RankItem[] listItems = new RankItem[maxObjInPool];
    TarvikScrollRect scroll = null!;
    SceneObject trophyTween = null!;
    FigureImage walker = null!;
    Label currentTrophyText = null!;
    Tween? walk;
    int currentTrophy, highestTrophy;

    float Top(float height) => Hidden + TrophyWay.CalculatePositionY(TrophyWay.Count) - height;

    /// <summary>Makes the road higher than the space given: its upper and lower ends lie below what stands around it.</summary>
    internal static TrophyRoad Create(SceneObject popup, float top, float bottom)
    {
        var road = popup.AddBox("Road", 0, top - Hidden, Canvas.Width, bottom - top + 2 * Hidden).Add<TrophyRoad>();
        road.Build();
        return road;
    }

    void Build()
    {
        var end = Top(0);
        scroll = Object.AddScroll(0, 0, Canvas.Width, Object.Rect!.Height, end + BelowStart + Hidden);
        scroll.movementType = MovementType.Clamped;
        scroll.onValueChanged += _ => OnScrollMove();
        var content = scroll.content!.Object;
        var lands = content.AddFilled("Lands");
        content.AddImage("screens/road-start", 0, end - TrophyWay.bottomSpace, Canvas.Width, StartHeight);
        for (var i = 0; i < maxObjInPool; i++) listItems[i] = RankItem.Create(content, lands);
        content.AddFigure("tiles/base", 290, end - TrophyWay.bottomSpace + 204, 1.8f).Parts = "shadow flag body";
        trophyTween = content.AddBox("Walker", 0, 0, MarkWidth, MarkHeight);
        trophyTween.AddShade(MarkWidth / 2 - 62, Feet - 14, 124, 44, Ink.Outline.WithAlpha(70), 22);
        walker = trophyTween.AddFigure("", MarkWidth / 2, Feet + 12, 1.5f);
        currentTrophyText = trophyTween.AddPlate("", 0, Feet + 22, MarkWidth, 68, Tint.Legendary);
    }

    public void ShowWalker(string tower) => walker.SetPicture(tower);

    /// <summary>
    /// Opens the road at the first reward that hasn't been claimed. If the trophies have changed since the last time, opens it at
    /// the player instead and lets him walk.
    /// </summary>
    public void Open(int trophies, int highest, (int Trophies, int Highest)? before)
    {
        var hasMoved = before is { } seen && seen.Trophies != trophies;
        Show(hasMoved ? before!.Value.Trophies : trophies, hasMoved ? Math.Min(before!.Value.Highest, highest) : highest);
        var height = TrophyWay.CalculateFillHeight(trophies);
        var target = hasMoved ? TrophyWay.RankAt(height) : TrophyWay.FirstUnclaimed(UserInfo.Current.rewardTrophy);
        LookAt(TrophyWay.CalculatePositionY(target) + TrophyWay.ButtonHeight(target) / 2);
        if (hasMoved) Walk(trophies, highest);
    }

    void Walk(int trophies, int highest)
    {
        var (from, reached) = (currentTrophy, highestTrophy);
        walk = Tween.Share(this, WalkSeconds, share => Step((int)MathF.Round(from + (trophies - from) * share), reached))
            .Ease(Ease.InOutQuad).InRealTime().OnDone(() => Show(trophies, highest));
    }

    /// <summary>Moves the player, and lights up each rank that is reached on the way.</summary>
    void Step(int trophies, int reached)
    {
        var before = highestTrophy;
        (currentTrophy, highestTrophy) = (trophies, Math.Max(reached, trophies));
        foreach (var item in listItems)
        {
            var required = ConfigManager.trophyConfig.listTrophyRequire[item.currentIndex];
            if (before >= required || highestTrophy < required) continue;
            item.LoadItem(item.currentIndex, highestTrophy);
            item.Cheer();
        }
        LoadSliders();
    }

    /// <summary>Shows at once what was claimed or won, without a walk.</summary>
    public void Show(int trophies, int highest)
    {
        walk?.Stop();
        (currentTrophy, highestTrophy) = (trophies, highest);
        foreach (var item in listItems)
            if (item.currentIndex >= 0) item.LoadItem(item.currentIndex, highest);
        LoadSliders();
    }

    void LoadSliders()
    {
        var (current, highest) = (TrophyWay.CalculateFillHeight(currentTrophy), TrophyWay.CalculateFillHeight(highestTrophy));
        foreach (var item in listItems)
            if (item.currentIndex >= 0) item.ShowWay(current, highest);
        trophyTween.PutAt(TrophyWay.Across(current) - MarkWidth / 2, Top(current) - Feet, MarkWidth, MarkHeight);
        currentTrophyText.Text = $"{currentTrophy} <sprite name=\"Trophy\">";
    }

    void LookAt(float height)
    {
        var content = scroll.content!;
        var passed = Math.Clamp(Top(height) - Object.Rect!.Height / 2, 0, content.Height - Object.Rect.Height);
        scroll.SetContentAnchoredPosition(new(content.AnchoredPosition.X, passed));
        OnScrollMove();
    }

    /// <summary>
    /// Each row serves every seventh rank, and shows the one that is nearest to the visible part. So the road can jump any
    /// distance.
    /// </summary>
    public void OnScrollMove()
    {
        var seen = TrophyWay.RankAt(Top(scroll.content!.AnchoredPosition.Y + Object.Rect!.Height / 2));
        for (var i = 0; i < maxObjInPool; i++)
        {
            var rank = i + maxObjInPool * (int)MathF.Round((seen - i) / (float)maxObjInPool);
            if (rank >= TrophyWay.Count) rank -= maxObjInPool;
            if (rank < 0) rank += maxObjInPool;
            if (rank != listItems[i].currentIndex) Put(listItems[i], rank);
        }
    }

    void Put(RankItem item, int rank)
    {
        var height = TrophyWay.ButtonHeight(rank);
        item.MoveTo(Top(TrophyWay.CalculatePositionY(rank) + height), height);
        item.LoadItem(rank, highestTrophy);
        item.ShowWay(TrophyWay.CalculateFillHeight(currentTrophy), TrophyWay.CalculateFillHeight(highestTrophy));
    }
}
