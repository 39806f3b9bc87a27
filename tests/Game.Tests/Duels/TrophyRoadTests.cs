namespace WindingKeep.Tests;

public sealed class TrophyRoadTests : MenuFixture
{
    public TrophyRoadTests()
    {
        Player.gamer!.displayName = "Mira";
    }

    static UserInfo Player => GameClient.Instance!.UInfo;

    /// <summary>A rank is reached in the middle of its land, which is 560 high if the rank has a name, and 400 if not.</summary>
    [Theory]
    [InlineData(0, 200)]
    [InlineData(50, 340)]
    [InlineData(100, 480)]
    [InlineData(200, 720)]
    [InlineData(300, 960)]
    [InlineData(9000, 5760)]
    [InlineData(9001, 5960)]
    public void Trophies_lead_along_the_road(int trophies, float height) => Assert.Equal(height, TrophyWay.CalculateFillHeight(trophies));

    [Fact]
    public void Wherever_one_jumps_on_the_road_the_land_is_there()
    {
        var road = PopupRankTrophy.Creat().Object.GetInChildren<TrophyRoad>()!;
        var scroll = road.Object.GetInChildren<TarvikScrollRect>()!;
        var rows = road.Object.GetAllInChildren<RankItem>();
        Assert.Equal(7, rows.Count);
        foreach (var place in (float[])[0, 1, 0.2f, 0.9f, 0.5f, 0])
        {
            scroll.verticalNormalizedPosition = place;
            Run(0.1);
            var (min, size) = scroll.Object.Rect!.OnCanvas;
            // The castle lies below the first rank.
            var seen = rows.Where(row => row.Object.Rect!.OnCanvas is var (low, high) && low.Y < min.Y + size.Y && low.Y + high.Y > min.Y)
                .Select(static row => row.currentIndex).Order().ToList();
            Assert.Equal(Enumerable.Range(seen[0], seen.Count), seen);
            Assert.True(seen[0] == 0 || rows.Find(row => row.currentIndex == seen[0])!.Object.Rect!.OnCanvas.Min.Y <= min.Y);
            Assert.True(seen[^1] == 11 || rows.Find(row => row.currentIndex == seen[^1])!.Object.Rect!.OnCanvas is var (bottom, height) && bottom.Y + height.Y >= min.Y + size.Y);
        }
    }

    /// <summary>The popup lists the player's rank and those above it. Players with the highest rank see only that one.</summary>
    [Theory]
    [InlineData(0, 6)]
    [InlineData(599, 6)]
    [InlineData(600, 5)]
    [InlineData(9999, 1)]
    public void A_season_promises_what_can_still_be_reached(int best, int bands)
    {
        Player.pvpTrophy!.highestTrophy = best;
        var rows = PopupRewardEndSeason.Create().Object.GetAllInChildren<SeasonItemReward>();
        Assert.Equal(bands, rows.Count);
    }

    /// <summary>The seasons use the ranks of the road, so that no player has two at once.</summary>
    [Fact]
    public void A_season_pays_for_the_ranks_of_the_road()
    {
        var (road, bands) = (ConfigManager.trophyConfig, ConfigManager.rewardEndSeasonConfig.listEndSeasonRewards);
        Assert.Equal(road.listRankName.Where(static name => name.Length > 0), bands.Select(static band => band.name));
        Assert.All(bands.Skip(1), band => Assert.Equal(band.trophyRequire, road.listTrophyRequire[Array.IndexOf(road.listRankName, band.name)]));
    }

    [Fact]
    public void A_season_that_pays_nothing_asks_for_no_claim()
    {
        PopupNhanThuongLastSeason.Create(new LeaderBoardTrophyData { ID = "Season_1", highestTrophy = -1 });
        Run(0.1);
        Assert.Null(PopupNhanThuongLastSeason.Instance);
    }
}
