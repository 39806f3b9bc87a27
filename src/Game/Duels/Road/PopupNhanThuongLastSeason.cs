namespace WindingKeep.Duels;

/// <summary>Shows the reward for a season that has ended, and the rank with which the player begins the next one.</summary>
public sealed class PopupNhanThuongLastSeason : Popup<PopupNhanThuongLastSeason>
{
    const float RewardSize = 240;

    LeaderBoardTrophyData lastData = null!;
    Label lastTrophyText = null!, lastRankName = null!, newRankName = null!;
    Image newCup = null!;
    SumariesContainer sumariesContainer = null!;

    public static readonly Template Template = Define(static popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupNhanThuongLastSeason_Title"), 760, isWide: true, ribbon: Tint.Purple, hasClose: false);
        popup.Build(panel.Content);
        panel.AddMainButton(Localization.Get("BtnClaim"), popup.OnClaimButtonPress).Object.Name = "ClaimSeason";
    });

    void Build(SceneObject content)
    {
        var banner = content.AddScene("banners/Season", -20, 0, 960, 372, turns: true, focus: 1).Object;
        lastRankName = banner.AddText("", 60, 40, 480, 100, Letters.Bright(80, TextAlign.Start));
        lastTrophyText = banner.AddText("", 60, 132, 480, 80, Letters.Bright(60, TextAlign.Start) with { Colour = Ink.Gold });
        var next = banner.AddBox("Next", 48, 232, 440, 84);
        next.AddShade(0, 0, 440, 76, Ink.Outline.WithAlpha(150), 38);
        next.AddIcon("Arrow", 44, 38, 52).PointOn();
        newCup = next.AddImage("", 72, 0, 72, 72);
        newRankName = next.AddText("", 156, -2, 270, 76, Letters.Bright(40, TextAlign.Start));
        content.AddText(Localization.Get("Rewards"), 0, 398, 920, 64, Letters.Strong(48, TextAlign.Centre));
        content.AddIconButton("Info", 800, 392, 104, 104, Tint.Blue, PopupRankTrophy.ShowSeasonRule, 60).Object.Name = "SeasonInfo";
        content.AddPicture("ui/rays", 460, 610, 560, parts: "glow").Opacity = 0.8f;
        sumariesContainer = content.AddBox("Rewards", 0, 486, 920, RewardSize).Add<SumariesContainer>();
        sumariesContainer.Size = RewardSize;
    }

    public static PopupNhanThuongLastSeason Create(LeaderBoardTrophyData lastSeason) => Open(popup => popup.Init(lastSeason));

    void Init(LeaderBoardTrophyData lastSeason)
    {
        lastData = lastSeason;
        var (table, last) = (ConfigManager.trophyConfig, lastSeason.highestTrophy);
        var next = ConfigManager.pvpConfig.GetResetRankTrophy(last);
        var (lastRank, nextRank) = (table.GetRankNameFromTrophy(last), table.GetRankNameFromTrophy(next));
        lastTrophyText.Text = Prices.Write("Trophy", $"{last}");
        (lastRankName.Text, newRankName.Text) = (NameOf(lastRank), $"{NameOf(nextRank)}  {next}");
        newCup.SetPicture(nextRank.Length > 0 ? RankItem.PictureOf(nextRank) : "icons/Trophy");
        if (RewardEndSeasonConfig.FindEndSeasonReward(ConfigManager.rewardEndSeasonConfig.listEndSeasonRewards, last) is { } reward) sumariesContainer.LoadContainer(reward);
        else OnCloseBtnClick(false);
    }

    static string NameOf(string rank) => Localization.Get(rank.Length > 0 ? rank : "UnRanked");

    public void OnClaimButtonPress() => GameClient.Instance!.RequestNhanRewardSeason(lastData.ID!);
}
