namespace WindingKeep.BattlePass;

/// <summary>A piece of the road: the stone of one level, with a reward on each side.</summary>
public sealed class LevelBattlePassItem : Component
{
    public const float Width = 920, Height = 236;

    const float Middle = 460, Bend = 44, RoadWidth = 320, StoneSize = 128, StoneBelow = 30, FreeLeft = 64, PremiumLeft = 676, TileSize = 176, UpToHero = Height / 2 + 40;
    /// <summary>Pieces of the road overlap a little, so that no gap is visible between them.</summary>
    const float Length = Height + 2, Zoom = 1.01f;

    PictureWindow ahead = null!, walked = null!;
    SceneObject walkedPart = null!;
    Image stone = null!;
    Label txtLevl = null!;
    RewardBattlePassItem free = null!, premium = null!;

    public int Idx { get; private set; } = -1;

    /// <summary>The road's middle at a level. It winds to the right and to the left in turn.</summary>
    public static float RoadX(int idx) => Middle + (idx % 2 == 0 ? Bend : -Bend);

    internal static SceneObject Create(SceneObject track)
    {
        var made = Pieces.Begin(track, "Level", 0, 0, Width, Height);
        made.Add<ReadingOrder>();
        made.Add<LevelBattlePassItem>().Build();
        return made.Ready();
    }

    void Build()
    {
        ahead = Object.AddPictureWindow("ui/road", Middle - RoadWidth / 2, 0, RoadWidth, Length, colour: "ahead");
        walkedPart = Object.AddBox("Walked", Middle - RoadWidth / 2, 0, RoadWidth, Length);
        walkedPart.Add<Mask>();
        walked = walkedPart.AddPictureWindow("ui/road", 0, 0, RoadWidth, Length, colour: "walked", parts: "path");
        ahead.Zoom = walked.Zoom = Zoom;
        stone = Object.AddPicture("ui/stone", Middle, Height / 2 + StoneBelow, StoneSize, "grey");
        txtLevl = Object.AddText("", Middle - 60, Height / 2 - 12, 120, 72, Letters.Bright(46));
        free = RewardBattlePassItem.Create(Object, FreeLeft, (Height - TileSize) / 2 - 2, TileSize);
        premium = RewardBattlePassItem.Create(Object, PremiumLeft, (Height - TileSize) / 2 - 2, TileSize);
    }

    public void SetInfo(int idx, GamerBattlePassData pass)
    {
        Idx = idx;
        var (x, isReached) = (RoadX(idx), idx < pass.CurrentLevel);
        ahead.Focus = walked.Focus = new(0.5f, idx % 2);
        walkedPart.SetActive(isReached);
        var length = idx == pass.CurrentLevel - 1 ? UpToHero : Length;
        walkedPart.PutAt(Middle - RoadWidth / 2, 0, RoadWidth, length);
        walked.Object.PutAt(0, 0, RoadWidth, Length);
        stone.Colour = isReached ? "gold" : "grey";
        stone.Object.PutAt(x - StoneSize / 2, Height / 2 + StoneBelow - stone.Rect.Height / 2, StoneSize, stone.Rect.Height);
        txtLevl.Object.PutAt(x - 60, Height / 2 - 12, 120, 72);
        txtLevl.Text = (idx + 1).ToString();
        ShowReward(free, pass.RewardsNormal, isBought: true, pass);
        ShowReward(premium, pass.RewardsPremium, pass.Premium, pass);
    }

    /// <summary>Shows the level's reward on one side, if there is one.</summary>
    void ShowReward(RewardBattlePassItem item, RewardBattlePassItemConfig[] side, bool isBought, GamerBattlePassData pass)
    {
        item.Object.SetActive(Idx < side.Length);
        if (Idx < side.Length) item.SetInfo(side[Idx], pass.CurrentLevel, isBought, Idx, pass.ID);
    }
}
