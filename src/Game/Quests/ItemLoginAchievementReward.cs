/*
 * Shows one milestone as a tile above a star and the number of stars it needs. OnWake builds the
 * parts, then SetItem works out isTake and canOpen from the account and the stars. These two flags
 * steer the look, the shaking and what a press does in TakeChest. Preview must be set before a
 * press, as prizes without a card open it.
 */
namespace WindingKeep.Quests;

/// <summary>A prize on the bar of stars. It shakes when it can be claimed. Before and after that a press shows what it is.</summary>
sealed class ItemLoginAchievementReward : Component
{
    const float Middle = 75, Size = 136, ShakeDegrees = 6;

    KitTile tile = null!;
    Image point = null!;
    SceneObject taken = null!, notice = null!;
    Label need = null!;
    RewardDoneWave prize = new();
    bool isTake, canOpen;

    internal PreviewRewardInChest Preview { get; set; } = null!;

    protected override void OnWake()
    {
        tile = Object.AddTile("", "", Middle - Size / 2, 14, Size);
        tile.Object.Add<Button>().OnClick(TakeChest);
        taken = Object.AddDone(Middle + 54, 28, 66).Object;
        notice = Object.AddDot(Middle + 54, 26).Object;
        point = Object.AddIcon("Star", Middle, 230, 76);
        need = Object.AddText("", Middle - 60, 258, 120, 48, Letters.Bright(34));
    }

    public void SetItem(RewardDoneWave milestone, long stars)
    {
        prize = milestone;
        // A milestone is recognised by its requireWave alone. Without a list of claimed rewards it
        // counts as unclaimed.
        isTake = UserInfo.Current.loginAchievementRewards?.Exists(old => old.requireWave == milestone.requireWave) ?? false;
        // Reaching the number is enough: 20 stars open a prize that needs 20.
        canOpen = stars >= milestone.requireWave;
        var (code, count) = PreviewRewardInChest.ContentsOf(milestone.generalReward).FirstOrDefault();
        var isCard = Card is not null;
        tile.Show(RewardPictures.PictureOf(code ?? ""), isCard ? "x" + count.ToString() : "", isTake ? Tint.Common : isCard ? RewardPictures.ColourOf(code!) : Tint.Night);
        taken.SetActive(isTake);
        notice.SetActive(canOpen && !isTake);
        point.Look = canOpen ? Look.Normal : Look.Grey;
        need.Text = milestone.requireWave.ToString();
        // Only the shaking needs OnUpdate.
        Enabled = canOpen && !isTake;
        // Puts the tile straight, as the shaking may stop while it is tilted.
        tile.Object.LocalRotation = default;
    }

    /// <summary>
    /// The code of the first card in the prize, without its prefix, or null if the prize holds no
    /// card.
    /// </summary>
    string? Card => prize.generalReward.Keys.FirstOrDefault(static code => code.StartsWith(RewardChung.CardPrefix, StringComparison.Ordinal))?[RewardChung.CardPrefix.Length..];

    protected override void OnUpdate() => tile.Object.ShakeNowAndThen(ShakeDegrees);

    public void TakeChest()
    {
        if (canOpen && !isTake) GameClient.Instance!.RequestNhanThuongLoginAchievement(prize.requireWave);
        else if (Card is { } card) CardPages.ShowCard(card);
        else Preview.ShowChestInfo(prize.generalReward, tile.Object);
    }
}
