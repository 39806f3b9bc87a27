/*
 * Checks the records of events: exchanges for points, eggs, tasks in stages and the season pass.
 * The tests set the fields directly and ask the record for a cost, a state or whether something
 * can be claimed; Owner supplies a player with points and skins. The last test builds the player's
 * records from the server's design, where progress and claims must start anew and rewards must not
 * be shared.
 */
namespace WindingKeep.Tests;

public class RecordsEventTests
{
    static UserInfo Owner(long points, params string[] skins) => new()
    {
        ListVPTT = [new VPTT { Name = "VP_Shell", Quantity = points }],
        ListSkins = [.. skins.Select(name => new HeroSkin { Name = name, GetOwnned = 1 })],
    };

    /// <summary>
    /// The number of resets used picks the cost, and past the end of the list the last one holds: 7
    /// used gives 30. Without costs a reset is Unaffordable.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 0, PvPConfig.Unaffordable)]
    [InlineData(new[] { 10, 20, 30 }, 1, 20)]
    [InlineData(new[] { 10, 20, 30 }, 7, 30)]
    public void Resets_of_the_exchanges_grow_dearer(int[] costs, int used, int expected) =>
        Assert.Equal(expected, new GamerEventData { CostReset = costs, LuotReset = used }.GetCostReset());

    [Theory]
    [InlineData(100, 0, true)]
    [InlineData(99, 0, false)]
    [InlineData(100, 2, false)]
    public void An_exchange_needs_points_and_something_left(long points, int used, bool expected)
    {
        var exchange = new ExchangeItemConfig { VPRequired = 100, Attempt = 2, Exchanged = used, Reward = { ["Skin_MagicFrost"] = 1 } };
        var limited = new GamerEventData { VPName = "VP_Shell", Exchanges = [exchange] };
        Assert.Equal(expected, limited.HaveExchangeAvailable(Owner(points)));
        // The only reward is a skin, so whoever owns it has nothing to exchange for, even with
        // enough points.
        Assert.False(limited.HaveExchangeAvailable(Owner(points, "Skin_MagicFrost")));
        // The purchase event goes by SoTienDaNap instead of the player's points.
        Assert.Equal(expected, new GamerPurchaseEventData { Exchanges = [exchange], SoTienDaNap = points }.HaveCanClaim());
    }

    /// <summary>
    /// Eggs opened pick the cost, and the last cost holds for the rest: 4 opened takes 20. After 5
    /// no more can be opened, however many points there are. Without costs the cost is 0, yet no
    /// egg can be opened.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 1000, 0, false)]
    [InlineData(new[] { 10, 20 }, 0, 10, 10, true)]
    [InlineData(new[] { 10, 20 }, 4, 19, 20, false)]
    [InlineData(new[] { 10, 20 }, 4, 20, 20, true)]
    [InlineData(new[] { 10, 20 }, 5, 1000, 20, false)]
    public void Eggs_cost_points_and_there_are_only_so_many(int[]? costs, int opened, long points, int cost, bool can)
    {
        var eggs = new GamerDapTrungEventData { VPName = "VP_Shell", CostOpenEggs = costs, OpenedEggs = opened };
        Assert.Equal((cost, can), (eggs.GetCostDapTrung(), eggs.CanDapTrung(Owner(points))));
    }

    [Fact]
    public void Stages_of_a_task_are_claimed_one_by_one()
    {
        var task = new NhiemVuArrEventConfig { progress = 12, statsNhiemVu = [new() { stat = 5, claimed = 1 }, new() { stat = 10 }, new() { stat = 20 }] };
        // Stage 0 is claimed, so stage 1 is the current one, and progress 12 has passed its 10.
        Assert.Equal((1, true, false), (task.GetStatIdxCurrent(), task.NhiemVuComplete(), task.NhiemVuClaimedAll()));
        task.statsNhiemVu[1].claimed = 1;
        Assert.Equal((20, false), (task.GetStatCurrent()!.stat, task.NhiemVuComplete()));
        task.statsNhiemVu[2].claimed = 1;
        // With all stages claimed the index stays on the last one instead of running past the
        // list, and nothing is left to complete.
        Assert.Equal((2, false, true), (task.GetStatIdxCurrent(), task.NhiemVuComplete(), task.NhiemVuClaimedAll()));
        Assert.Null(new NhiemVuArrEventConfig().GetStatCurrent(out var none));
        Assert.Equal(-1, none);
    }

    /// <summary>
    /// 250 at level 29 is used up for two levels and leaves 50, although the level stops at 30.
    /// With 0 per level nothing changes.
    /// </summary>
    [Theory]
    [InlineData(100, 3, 99, 3, 99)]
    [InlineData(100, 3, 100, 4, 0)]
    [InlineData(100, 29, 250, 30, 50)]
    [InlineData(0, 3, 250, 3, 250)]
    public void Experience_becomes_levels_of_the_season(float perLevel, int level, float exp, int newLevel, float left)
    {
        var season = new GamerBattlePassData { ExpPerLevel = perLevel, MaxLevel = 30, CurrentLevel = level, CurrentExp = exp };
        season.UpdateLevel();
        Assert.Equal((newLevel, left), (season.CurrentLevel, season.CurrentExp));
    }

    [Fact]
    public void Premium_rewards_wait_for_the_premium_pass()
    {
        var season = new GamerBattlePassData { RewardsNormal = [new() { Claimed = true }, new()], RewardsPremium = [new()] };
        Assert.False(season.HaveRewardCanClaim());
        season.CurrentLevel = 1;
        // Level 1 reaches only the first reward of a row: the normal one is claimed and the
        // premium one locked. The second normal one comes into reach by level 9 below.
        Assert.False(season.HaveRewardCanClaim());
        season.Premium = true;
        Assert.True(season.HaveRewardCanClaim());
        (season.Premium, season.CurrentLevel) = (false, 9);
        Assert.True(season.HaveRewardCanClaim());
    }

    [Fact]
    public void A_player_begins_an_event_afresh_and_leaves_its_design_alone()
    {
        var design = Json.Read<ServerDapTrungEventConfig>("""
            { "ID": "spring", "ETime": "2026-03-01T00:00:00.000", "VPName": "VP_Egg", "CostOpenEggs": [5], "MaxEggs": 3,
              "Tasks": [{ "stat": 4, "progress": 9, "claimed": 1, "reward": { "VP_Egg": 2 } }], "Shops": [{ "PackageName": "p", "PurchaseCount": 1, "StockCount": 2 }] }
            """)!;
        var own = new GamerDapTrungEventData(design) { GID = 7 };
        // The design's progress 9, claim 1 and purchase 1 are all 0 for the player, and MaxEggs 3
        // becomes 3 entries.
        Assert.Equal(("spring", 3, 0, 0, 0), (own.ID, own.DapTrungDatas.Length, own.Tasks[0].progress, own.Tasks[0].claimed, own.Shops[0].PurchaseCount));
        Assert.Equal(new DateTime(2026, 3, 4, 0, 0, 0, DateTimeKind.Utc), own.GetTimeEndDoiThuong());
        own.Tasks[0].reward.AddReward("VP_Egg", 5);
        Assert.Equal(2, design.Tasks[0].reward["VP_Egg"]);

        var season = new GamerBattlePassData(new ServerBattlePassConfig { ID = "s1", MaxLevel = 5, RewardsNormal = [new() { Claimed = true, Reward = { ["Gold"] = 1 } }] });
        Assert.Equal(("s1", 5, false, 1), (season.ID, season.MaxLevel, season.RewardsNormal[0].Claimed, season.RewardsNormal[0].Reward.GetGold()));
    }
}
