namespace WindingKeep.Server.Tests;

/// <summary>The trophies that a duel moves from one player to the other, and the gold that it pays to both.</summary>
public sealed class DuelWorthTests : IDisposable
{
    readonly TestTown town = new(hasResidents: false);

    public void Dispose() => town.Dispose();

    /// <summary>The stronger the beaten player, the more trophies a duel is worth. Beginners lose only half.</summary>
    [Theory]
    [InlineData(1000, 1000, 50, 50)]
    [InlineData(1000, 1100, 62, 62)]
    [InlineData(1000, 3000, 100, 100)]
    [InlineData(3000, 1000, 25, 25)]
    [InlineData(90, 90, 50, 25)]
    [InlineData(90, 10, 40, 10)]
    public void Who_wins_rises_and_is_paid_much_more(int winner, int loser, int won, int lost)
    {
        var (mira, tomm) = (town.Player("Mira"), town.Player("Tomm"));
        mira.Win(winner);
        tomm.Win(loser);
        town.Server.VisitAll([mira.GID, tomm.GID], visits =>
        {
            var (one, other) = DuelRecord.Build("duel", DuelRules.Side(visits[0]), DuelRules.Side(visits[1]), visits[0].Random);
            DuelRules.Begin(visits[0], one);
            DuelRules.Begin(visits[1], other);
            foreach (var visit in visits) DuelRules.End(visit, "duel", mira.GID, waves: 5);
            return 0;
        });
        var (victory, defeat) = (Claim(mira), Claim(tomm));
        Assert.Equal((winner + won, loser - lost), (mira.Account.pvpTrophy!.Trophy, tomm.Account.pvpTrophy!.Trophy));
        Assert.InRange(defeat.Reward!.GetGold(), 1, victory.Reward!.GetGold() / 3);
    }

    static ClaimPvpBattleResponse Claim(TestPlayer player) => player.Ask(DuelRequests.ClaimResult, new() { battleID = "duel" });
}
