/*
 * Checks the rewards that pile up by the server's clock while nobody plays. Look asks what has
 * grown so far, Claim takes it, and ClaimExtra buys further hours with gems or a video. The
 * expected gold is worked out by GoldOf and Limit from the server's own tables, so it follows them
 * when they change.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Rewards for time without playing grow by the server's clock, up to a limit.</summary>
public sealed class IdleRewardTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>The gold of so many hours for a player who has reached no further than the first chapter.</summary>
    long GoldOf(double hours) => (long)(server.Table(static () => ConfigManager.afkRewardConfig!.baseGoldAFK[0]) * hours * 60);

    double Limit => server.Table(static () => ConfigManager.GetMaxAFKTime()).TotalHours;

    GeneralReward Look() => server.Ask<UserInfoResponse>("RequestGetAFKReward", new GIDRequest()).UInfo!.afkRewardData!.afkRewards!;

    ClaimAFKRewardRespone Claim() => server.Ask<ClaimAFKRewardRespone>("RequestClaimAFKReward", new ClaimAFKRewardResquest());

    /// <summary>
    /// The prefix chooses the payment: "Gem-" costs gems, an empty one stands for the video. A new
    /// Guid gives each claim an ID of its own.
    /// </summary>
    ClaimAFKRewardRespone ClaimExtra(string prefix) =>
        server.Ask<ClaimAFKRewardRespone>("RequestClaimAFKRewardExtra", new ClaimAFKRewardResquest { prefix = prefix, adsId = prefix + Guid.NewGuid() });

    [Fact]
    public void It_grows_to_its_limit_and_is_paid_once_as_it_was_shown()
    {
        Assert.Equal("[LOCAL]InvalidRequest", Claim().ErrorMessage);
        server.Now += TimeSpan.FromHours(2);
        var early = Look();
        // Besides gold there are 1.5 pieces an hour, so two hours give 3.
        Assert.Equal((GoldOf(hours: 2), 3), (early.GetGold(), early.Where(static entry => entry.Key != "Gold").Sum(static entry => entry.Value)));
        // Thirty days are far beyond the limit, so the amounts must stop at it.
        server.Now += TimeSpan.FromDays(30);
        var full = Look();
        Assert.Equal((GoldOf(Limit), (long)(Limit * 1.5)), (full.GetGold(), full.Where(static entry => entry.Key != "Gold").Sum(static entry => entry.Value)));
        // What was shown earlier may grow but must not be drawn anew, so no entry becomes smaller.
        Assert.All(early, entry => Assert.True(full[entry.Key] >= entry.Value));

        var gold = server.Account.GetCurrentGold();
        Assert.Equal(full.GetGold(), Claim().reward!.GetGold());
        Assert.Equal(gold + GoldOf(Limit), server.Account.GetCurrentGold());
        Assert.Equal("[LOCAL]InvalidRequest", Claim().ErrorMessage);
    }

    [Fact]
    public void What_was_shown_is_paid_also_when_newer_tables_pay_less()
    {
        server.Now += TimeSpan.FromHours(2);
        server.Edit(static player => player.Account.afkRewardData!.afkRewards = new GeneralReward { ["Gold"] = 5000 });
        // The tuple is evaluated from left to right, so the reward is shown before it is claimed.
        Assert.Equal((5000L, 5000L), (Look().GetGold(), Claim().reward!.GetGold()));
        server.Now += TimeSpan.FromHours(2);
        // After the claim, growth starts from zero at the rates of the table.
        Assert.Equal(GoldOf(hours: 2), Look().GetGold());
    }

    [Fact]
    public void More_costs_gems_or_a_video_and_comes_twice_a_day()
    {
        server.Edit(static player => player.Account.gamer!.currentGems = 120);
        server.Now += TimeSpan.FromHours(7);
        // Seven hours have passed, but one extra claim covers six at most.
        Assert.Equal(GoldOf(hours: 6), ClaimExtra("").reward!.GetGold());
        Assert.Equal("[LOCAL]PopupAfkReward_Empty", ClaimExtra("Gem-").ErrorMessage);
        server.Now += TimeSpan.FromHours(3);
        Assert.Equal(GoldOf(hours: 3), ClaimExtra("Gem-").reward!.GetGold());
        server.Now += TimeSpan.FromHours(1);
        // An hour has grown since, so the refusal is due to the two claims already made that day.
        Assert.Equal("[LOCAL]OutOfAttempt", ClaimExtra("Gem-").ErrorMessage);
        // The one claim paid with gems cost 50 of the 120, and the refused ones cost nothing.
        Assert.Equal(70, server.Account.GetCurrentGem());
    }
}
