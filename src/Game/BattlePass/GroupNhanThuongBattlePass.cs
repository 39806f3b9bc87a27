namespace WindingKeep.BattlePass;

/// <summary>
/// The road with the season's rewards. The season's hero stands on the stone of the player's level. The premium side is dark until it
/// is bought.
/// </summary>
public sealed class GroupNhanThuongBattlePass : Component
{
    const float Left = 48, Width = 920, HedgeTop = 452, ListTop = 618, Below = 74, GoldLeft = 624, GoldTop = 60, GoldWidth = 296, GoldSeconds = 0.6f;
    const float HeroScale = 1.3f, HeroBelow = 16, HeroStone = 164, HopSeconds = 0.35f, HopHeight = 60, BesideStone = 112, Lean = 44;

    static readonly SKColor shade = new(0x5A123B3A), gold = new(0xFFFFD552), darkGold = new(0xFFF7A62B);

    RowList track = null!;
    SceneObject hero = null!, goldenSide = null!, goldenPlate = null!, reached = null!;
    FigureImage figure = null!;
    Label heroLevel = null!;
    KitButton buyPremium = null!, buyLevelObj = null!;
    int shownLevel = -1;

    public GamerBattlePassData? data { get; private set; }

    internal void Build(Action onClickBuyPremium)
    {
        var height = Object.Rect!.Height;
        var side = Object.AddBox("Side", Left + GoldLeft, ListTop - 100 + GoldTop, GoldWidth, height - Below - (ListTop - 100 + GoldTop));
        side.AddShade(0, 0, GoldWidth, side.Rect!.Height, shade, 34);
        goldenSide = side.AddBox("Gold", 0, 0, GoldWidth, side.Rect.Height);
        goldenSide.Add<Mask>();
        goldenSide.AddShade(0, 0, GoldWidth, side.Rect.Height, gold, 34).Below = darkGold;
        track = Object.AddRowList(Left, ListTop, Width, height - ListTop - Below, LevelBattlePassItem.Height, MakeRow,
            (row, idx) => row.Get<LevelBattlePassItem>()!.SetInfo(idx, data!));
        BuildHero(track.Scroll.content!.Object);
        Object.AddImage("ui/hedge", 26, HedgeTop, 964, 168);
        Object.AddFrame("plate", 66, 494, 264, 84, Tint.Common, 1.3f).Object.AddText(Localization.Get("PopupBattlePass_Free"), 24, -2, 216, 84, Letters.Bright(44));
        goldenPlate = Object.AddFrame("plate", 688, 494, 268, 84, Tint.Legendary, 1.3f).Object;
        goldenPlate.AddText($"<sprite name=\"Premium\"> {Localization.Get("PopupBattlePass_Premium")}", 22, -2, 224, 84, Letters.Bright(42));
        buyPremium = Object.AddButton($"<sprite name=\"Lock\"> {Localization.Get("PopupBattlePass_Premium")}", 676, 464, 288, 140,
            Tint.Yellow, onClickBuyPremium, Localization.Get("PopupBattlePass_Buy"), 44);
        buyPremium.Object.Name = "BuyGoldenPass";
        buyLevelObj = Object.AddButton("", 298, height - 88, 420, 152, Tint.Yellow, OnClickBuyLevel, size: 50);
        buyLevelObj.Object.Name = "BuyLevel";
    }

    void BuildHero(SceneObject road)
    {
        hero = road.AddBox("Hero", 0, 0, 200, 200);
        reached = hero.AddBox("Stone", 0, 0, 200, 200);
        reached.AddPicture("ui/rays", 100, 70, 330, parts: "glow").Opacity = 0.8f;
        reached.AddPicture("ui/stone", 100, 130, HeroStone, "gold");
        figure = hero.AddFigure("", 108, 100 + HeroBelow, HeroScale);
        heroLevel = hero.AddText("", 40, 118, 120, 72, Letters.Bright(48));
    }

    /// <summary>Creates a piece of the road and keeps the hero in front of it.</summary>
    SceneObject MakeRow(SceneObject road)
    {
        var row = LevelBattlePassItem.Create(road);
        hero.SetAsLastSibling();
        return row;
    }

    public void LoadRewardBattlePass(GamerBattlePassData pass)
    {
        var isNew = data?.ID != pass.ID;
        data = pass;
        track.Show(pass.MaxLevel);
        goldenSide.SetActive(pass.Premium);
        goldenPlate.SetActive(pass.Premium);
        buyPremium.Object.SetActive(!pass.Premium);
        buyLevelObj.Text = $"{Localization.Format("Stat_Adding_Label", 1)} {Localization.Get("LvL")} {Prices.Write(RewardChung.GEM, pass.ResourceBuyLevel.ToString())}";
        buyLevelObj.Interactable = pass.CurrentLevel < pass.MaxLevel;
        ShowHero(pass);
        if (isNew) ScrollTo(pass.CurrentLevel);
        else if (pass.CurrentLevel > shownLevel) Hop(shownLevel, pass.CurrentLevel);
        shownLevel = pass.CurrentLevel;
    }

    void ShowHero(GamerBattlePassData pass)
    {
        var name = pass.IconSkin.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal)
            ? ConfigManager.GetTowerSkinSkeleton(pass.IconSkin) : ConfigManager.GetTowerSkeleton(pass.IconSkin);
        figure.Object.SetActive(name is not null);
        if (name is not null) figure.SetPicture(name);
        reached.SetActive(pass.CurrentLevel > 0);
        heroLevel.Text = pass.CurrentLevel > 0 ? pass.CurrentLevel.ToString() : "";
        Put(PlaceOf(pass.CurrentLevel), 0);
    }

    /// <summary>
    /// The hero's place at a level. At level 0 the hero waits beside the first stone. Figures aren't mirrored, so in languages written
    /// from right to left the place is a little further out.
    /// </summary>
    (float X, float Y) PlaceOf(int level) =>
        level == 0 ? (LevelBattlePassItem.RoadX(0) - BesideStone - (ReadingOrder.IsMirrored(track.Scroll.content!.Object) ? Lean : 0), LevelBattlePassItem.Height / 2 + 34)
        : (LevelBattlePassItem.RoadX(level - 1), (level - 0.5f) * LevelBattlePassItem.Height);

    void Put((float X, float Y) place, float lift) => hero.PutAt(place.X - 100, place.Y - 100 - lift, 200, 200);

    /// <summary>Lets the hero hop to a new level while the road scrolls along.</summary>
    void Hop(int from, int to)
    {
        var (start, end, seen) = (PlaceOf(from), PlaceOf(to), track.Scroll.verticalNormalizedPosition);
        ScrollTo(to);
        var goal = track.Scroll.verticalNormalizedPosition;
        Tween.Share(this, HopSeconds, t =>
        {
            track.Scroll.verticalNormalizedPosition = seen + (goal - seen) * t;
            Put((start.X + (end.X - start.X) * t, start.Y + (end.Y - start.Y) * t), HopHeight * MathF.Sin(t * MathF.PI));
        }).Ease(Ease.Linear).InRealTime();
    }

    /// <summary>Scrolls the road so that the level before this one is fully visible below the hedge.</summary>
    void ScrollTo(int level) => track.ScrollTo(Math.Clamp(level - 1, 0, Math.Max(0, data!.MaxLevel - 1)), above: LevelBattlePassItem.Height);

    /// <summary>Lets the premium side turn golden from top to bottom.</summary>
    internal void Gild()
    {
        var height = goldenSide.Parent!.Rect!.Height;
        Tween.Share(goldenSide, GoldSeconds, t => goldenSide.PutAt(0, 0, GoldWidth, MathF.Max(1, height * t))).InRealTime();
    }

    public void OnClickBuyLevel() => GameClient.Instance!.RequestBuyLevelGamerBattlePass(data!.ID);
}
