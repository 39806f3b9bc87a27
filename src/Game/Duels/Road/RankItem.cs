/*
 * Draws one piece of the trophy road and is used again for other ranks as the road scrolls. After
 * Create, TrophyRoad calls MoveTo for the place, LoadItem for the contents and ShowWay for the
 * coloured part, in this order whenever the piece gets another rank. LoadItem stores the rank in
 * currentIndex, on which the rewards, the way and the claim button depend. When trophies or claims
 * change but the rank stays, LoadItem and ShowWay are enough.
 */
namespace WindingKeep.Duels;

/// <summary>A piece of the trophy road: a rank, or a step on the way to the next one, with its reward.</summary>
public sealed class RankItem : Component
{
    const string High = "screens/road-high", Low = "screens/road-low";
    /// <summary>
    /// How far each piece of the road reaches beyond its place, so that no seam is seen between them. A whole unit, because half
    /// a pixel would itself be a seam.
    /// </summary>
    const float Overlap = 1;
    const float TileSize = 200, ClaimRise = 60, RewardOfRank = 800, RewardOfStep = 262, HopHeight = 40, HopSeconds = 0.35f;

    /// <summary>What lies beside the road in each land.</summary>
    static readonly Dictionary<string, (string AtRank, string AtStep)> things = new()
    {
        ["Rank_Wood"] = ("tiles/meadow-rock-3", "tiles/meadow-rock-2"),
        ["Rank_Stone"] = ("tiles/arena-rock-1", "tiles/meadow-rock-1"),
        ["Rank_Bronze"] = ("tiles/desert-rock-2", "tiles/desert-rock-3"),
        ["Rank_Silver"] = ("tiles/snow-rock-2", "tiles/snow-rock-1"),
        ["Rank_Gold"] = ("icons/Gold_1", "icons/Gold_2"),
        ["Rank_Crystal"] = ("tiles/snow-rock-3", "tiles/snow-rock-3"),
    };

    sealed record Reward(ItemChung Item, SceneObject ClaimedIcon);

    /// <summary>
    /// Grows to the longest reward this piece has shown. Tiles are kept for later ranks, and those
    /// not needed are hidden.
    /// </summary>
    readonly List<Reward> listItems = [];
    Image land = null!, best = null!, walked = null!, thing = null!, cup = null!, ribbon = null!;
    SceneObject ribbonObj = null!, rewards = null!, dot = null!;
    Label rankName = null!, ribbonTrophyRequire = null!, trophyRequire = null!;
    KitButton claimButton = null!;

    /// <summary>
    /// Stays -1 until the first LoadItem. ShowWay must not be called before that, because -1 is no
    /// valid index into the table of ranks.
    /// </summary>
    public int currentIndex { get; private set; } = -1;

    /// <summary>Creates a piece whose land is in a layer below all ways, so that no edge of a land is seen across a way.</summary>
    internal static RankItem Create(SceneObject road, SceneObject lands)
    {
        var row = road.AddBox("Rank", 0, 0, Canvas.Width, TrophyWay.itemWithRibbonHeight);
        var item = row.Add<RankItem>();
        item.land = Way(lands);
        item.Build();
        return item;
    }

    void Build()
    {
        (best, walked) = (Way(Object), Way(Object));
        thing = Object.AddImage("", 0, 0, 150, 150);
        ribbonObj = Object.AddBox("Named", 0, 0, 360, TrophyWay.itemWithRibbonHeight);
        ribbonObj.AddShade(76, 294, 200, 44, Ink.Outline.WithAlpha(60), 22);
        cup = ribbonObj.AddImage("", 46, 68, 260, 260);
        (ribbon, rankName) = ribbonObj.AddRibbon("", 176, 356, 336, Tint.Blue, 1.05f, 50);
        ribbonTrophyRequire = ribbonObj.AddPlate("", 72, 410, 208);
        trophyRequire = Object.AddPlate("", 778, 164, 216, 72, Tint.Rare);
        rewards = Object.AddBox("Rewards", 0, 0, Canvas.Width, TrophyWay.itemWithRibbonHeight);
        dot = Object.AddDot(0, 0).Object;
        claimButton = Object.AddButton(Localization.Get("BtnClaim"), 0, 0, 264, 124, clicked: OnPressClaim, size: 48);
    }

    static Image Way(SceneObject parent)
    {
        // Filling from the bottom lets FillAmount colour the way upwards, in the direction in
        // which trophies grow.
        var way = parent.AddImage("", 0, 0, Canvas.Width, TrophyWay.itemWithRibbonHeight);
        (way.FillFrom, way.IsPieceOfMany) = (FillFrom.Bottom, true);
        return way;
    }

    /// <summary>Moves to the place of another rank. <see cref="LoadItem"/> has to follow.</summary>
    internal void MoveTo(float top, float height)
    {
        Object.PutAt(0, top, Canvas.Width, height);
        // The land lies in the layer shared by all pieces and needs the place on the road. The two
        // coloured ways are children of this row, which has already moved, so they start at 0.
        Lay(land, top, height);
        Lay(best, 0, height);
        Lay(walked, 0, height);
    }

    static void Lay(Image way, float top, float height)
    {
        // Widens the picture by the same share as its height, so that it isn't distorted. At
        // height 400 the overlap adds 2 in height, or 0.5 percent, and the width also grows by 0.5
        // percent.
        var aside = Overlap * Canvas.Width / height;
        way.Object.PutAt(-aside, top - Overlap, Canvas.Width + 2 * aside, height + 2 * Overlap);
    }

    public void LoadItem(int index, int highestTrophy)
    {
        currentIndex = index;
        var (table, isNamed) = (ConfigManager.trophyConfig, TrophyWay.IsNamed(index));
        var required = table.listTrophyRequire[index];
        var isReached = highestTrophy >= required;
        // Has three states: null for a rank that isn't reached or that the account doesn't know
        // yet, false for a reward that waits, true for one that was taken. Only false brings up
        // the claim button.
        var claimed = isReached ? TrophyWay.IsClaimed(UserInfo.Current.rewardTrophy, index) : null;
        Object.Name = $"Rank{index}";
        ShowLand(TrophyWay.LandOf(index), isNamed);
        ribbonObj.SetActive(isNamed);
        trophyRequire.Object.Parent!.SetActive(!isNamed);
        trophyRequire.Text = ribbonTrophyRequire.Text = Prices.Write("Trophy", $" {required}");
        trophyRequire.Object.Parent!.Get<Image>()!.Colour = isReached ? Tint.Rare : Tint.Night;
        if (isNamed) ShowRank(table.listRankName[index], isReached);
        ShowRewards(table.listReward[index], isNamed ? RewardOfRank : RewardOfStep, claimed);
    }

    void ShowLand(string name, bool isNamed)
    {
        var picture = isNamed ? High : Low;
        land.SetPicture(picture, name, "land trail");
        best.SetPicture(picture, name, "best");
        walked.SetPicture(picture, name, "walked");
        // A land that isn't in the table gives a pair of nulls, which become an empty picture name
        // below.
        var lying = things.GetValueOrDefault(name);
        thing.SetPicture((isNamed ? lying.AtRank : lying.AtStep) ?? "");
        thing.Object.PutAt(isNamed ? 932 : 855, isNamed ? 325 : 255, 150, 150);
    }

    void ShowRank(string name, bool isReached)
    {
        cup.SetPicture(PictureOf(name));
        rankName.Text = Localization.Get(name);
        ribbon.Colour = isReached ? Tint.Blue : Tint.Grey;
    }

    /// <summary>Returns the picture of a rank's cup.</summary>
    internal static string PictureOf(string rank) => "icons/" + rank.Replace("Rank", "Trophy", StringComparison.Ordinal);

    void ShowRewards(GeneralReward bag, float middle, bool? isClaimed)
    {
        var (canClaim, height) = (isClaimed == false, TrophyWay.ButtonHeight(currentIndex));
        // Centres the tiles on middle and raises them by 60 to make room for the button. Two
        // rewards at a step of height 400 start at 262 - 200 = 62 from the left and at 100 from
        // the top, or at 40 when they can be claimed. They are 208 high and so end at 248, above
        // the button at 262.
        var (left, top) = (middle - bag.Count * TileSize / 2, (height - TileSize) / 2 - (canClaim ? ClaimRise : 0));
        var shown = 0;
        foreach (var (code, count) in bag)
        {
            if (shown == listItems.Count) listItems.Add(AddReward());
            var (item, claimedIcon) = listItems[shown];
            item.Object.PutAt(left + shown * TileSize, top, TileSize, MathF.Round(TileSize * 1.04f));
            item.SetItem(code, count, 1);
            item.Object.SetActive(true);
            claimedIcon.SetActive(isClaimed == true);
            shown++;
        }
        for (var i = shown; i < listItems.Count; i++) listItems[i].Item.Object.SetActive(false);
        dot.SetActive(canClaim);
        dot.PutAt(left + bag.Count * TileSize - 42, top - 14, 56, 56);
        claimButton.Object.SetActive(canClaim);
        claimButton.Object.Name = $"ClaimRank{currentIndex}";
        claimButton.Object.PutAt(middle - 132, height / 2 + 62, 264, 124);
    }

    Reward AddReward()
    {
        var tile = rewards.AddTile("", "", 0, 0, TileSize).Object;
        var item = tile.Add<ItemChung>();
        var cover = tile.AddFilled("Claimed");
        cover.AddFilledFrame("cover").Opacity = 0.7f;
        cover.AddIcon("Check", TileSize / 2, TileSize / 2, 120);
        return new(item, cover);
    }

    /// <summary>Colours the road as far as the player has come, now and at best.</summary>
    internal void ShowWay(float current, float highest)
    {
        var (begin, height) = (TrophyWay.CalculatePositionY(currentIndex), TrophyWay.ButtonHeight(currentIndex));
        // A piece that begins at 600 and is 400 high is a quarter filled at height 700. Clamping
        // leaves pieces further up empty and those already passed full.
        walked.FillAmount = Math.Clamp((current - begin) / height, 0, 1);
        best.FillAmount = Math.Clamp((highest - begin) / height, 0, 1);
    }

    /// <summary>Celebrates that the rank has just been reached.</summary>
    internal void Cheer()
    {
        QuarnTools.PlaySound("merge_upgrade");
        var (prize, rest) = (cup.Object, cup.Object.LocalPosition);
        // The sine is 0 at both ends, so the cup is back at rest after moving by up to 40 halfway.
        // At a step the cup is hidden with the ribbon, and only the sound is noticed.
        Tween.Share(this, HopSeconds, t => prize.LocalPosition = rest + new Vector3(0, HopHeight * MathF.Sin(t * MathF.PI), 0)).Ease(Ease.Linear).InRealTime();
    }

    /// <summary>
    /// Reads the index at the moment of the press, because the same button serves other ranks after
    /// scrolling.
    /// </summary>
    public void OnPressClaim() => GameClient.Instance!.RequestNhanRewardTrophy(currentIndex);
}
