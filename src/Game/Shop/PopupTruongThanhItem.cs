/*
 * Shows one row of the fund's list and sends the request for its reward. Create adds the row and
 * LoadPopup builds its parts once. PopupTruongThanh then calls SetupClaim with the row's state, at
 * first and after each account change, and that call alone decides what is visible. GetReward only
 * sends the request, so the row changes when the account does.
 */
namespace WindingKeep.Shop;

/// <summary>A chapter of the growth fund, with its island on one side and its gems on the other.</summary>
public sealed class PopupTruongThanhItem : Component
{
    const float Width = 964, Height = 284, IslandWidth = 360, IslandHeight = 288, NearX = 250, FarX = 714, TextNearX = 276, TextFarX = 688, LockSize = 104, DoneSize = 84;

    Image chapterImg = null!;
    SceneObject block = null!, claimed = null!, locked = null!;
    KitButton notClaimed = null!;
    /// <summary>
    /// wasOpen is true when the last SetupClaim saw the reward unclaimed. It is false before the
    /// first call.
    /// </summary>
    bool isBought, wasOpen;

    /// <summary>
    /// Counts from 0. The text on the row shows one more.
    /// </summary>
    public int Chapter { get; private set; }

    public static PopupTruongThanhItem Create(SceneObject list, float top, int chapter, int row)
    {
        var made = Pieces.Begin(list, $"Chapter{chapter}", 0, top, Width, Height);
        made.Add<ReadingOrder>();
        var item = made.Add<PopupTruongThanhItem>();
        item.LoadPopup(chapter, isLeft: row % 2 == 0);
        made.Ready();
        return item;
    }

    void LoadPopup(int chapter, bool isLeft)
    {
        Chapter = chapter;
        // Even rows have the island on the left and the text on the right, odd rows the other way
        // round.
        var (island, text) = isLeft ? (NearX, TextFarX) : (FarX, TextNearX);
        var chapters = ConfigManager.chapterConfigs;
        // Chapters beyond the real ones reuse pictures from the start: with 30 real chapters,
        // chapter 32 shows that of chapter 2. Max keeps the remainder from dividing by zero when
        // the count is 0.
        chapterImg = Object.AddImage(ConfigManager.GetChapterImg(chapters.Find(chapter % Math.Max(1, ConfigManager.GetRealChapterCount()))?.sprite) ?? "",
            island - IslandWidth / 2, -20, IslandWidth, IslandHeight);
        block = Object.AddIcon("Lock", island, 120, LockSize).Object;
        Object.AddText($"{Localization.Get("Chapter")} {chapter + 1}", text - 210, 6, 420, 56, Letters.Bright(38) with { Colour = Ink.Gold });
        Object.AddText(Prices.Write(RewardChung.GEM, PopupTruongThanh.GemsOf(chapter).ToString()), text - 210, 52, 420, 84, Letters.Bright(62));
        locked = Object.AddText(Localization.Get("PopupTruongThanh_Locked"), text - 210, 144, 420, 56, Letters.Bright(36)).Object;
        claimed = Object.AddIcon("Done", text, 182, DoneSize).Object;
        claimed.SetActive(false);
        notClaimed = Object.AddButton(Localization.Get("BtnClaim"), text - 140, 142, 280, 116, Tint.Blue, GetReward, size: 46);
        notClaimed.Object.Name = $"ClaimChapter{chapter}";
    }

    /// <summary>Shows the chapter's state. Before the fund is bought, a press on the button tells so.</summary>
    public void SetupClaim(bool isCleared, bool isFundBought, bool isClaimed)
    {
        // Kept for GetReward, because the button can be pressed before the fund is bought, though
        // it is grey.
        isBought = isFundBought;
        chapterImg.Look = isCleared ? Look.Normal : Look.Grey;
        block.SetActive(!isCleared);
        locked.SetActive(!isCleared);
        // A row shows the lock when its chapter isn't cleared, the button when it is cleared but
        // unclaimed, and the tick after that.
        notClaimed.Object.SetActive(isCleared && !isClaimed);
        notClaimed.Colour = isFundBought ? Tint.Green : Tint.Grey;
        claimed.SetActive(isCleared && isClaimed);
        // Only a claim made while the row is shown is animated. Rewards claimed earlier appear at
        // once, as wasOpen is still false at the first call.
        if (isClaimed && wasOpen) claimed.DropIn();
        wasOpen = !isClaimed;
    }

    public void GetReward()
    {
        if (isBought) GameClient.Instance!.RequestGetRewardChapterGrowth(Chapter, notClaimed.Object.Rect!.MiddleOnCanvas);
        else PopupMessage.Say("BuyGrowthFunds");
    }
}
