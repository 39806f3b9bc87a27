/*
 * Moves one clock, shared by server and game, past midnight while the quest window is open, and
 * checks that its rows stop being claimed.
 */
namespace WindingKeep.Server.Tests;

public sealed class QuestClockTests() : RichPlayerFixture(SeasonedPlayer.OpenModes)
{
    static PopupNhiemVuHangNgay Quests => PopupNhiemVuHangNgay.Instance!;
    static List<bool> Claimed => [.. Quests.Object.GetAllInChildren<TaskRow>().Select(static row => row.Button.Text == Localization.Get("Claimed"))];

    [Fact]
    public void New_quests_come_at_midnight_while_one_looks_at_the_old_ones()
    {
        var now = new DateTime(2040, 5, 1, 23, 59, 30, DateTimeKind.Utc);
        Server.World.WallClock = Game.World.WallClock = () => now;
        // The game asks the server by itself when its clock has jumped.
        Game.Run(0.1);
        Game.Settle();
        foreach (var quest in PlayedGame.Account.listNhiemVu!) (quest.Luot, quest.GetReward) = (int.MaxValue, true);
        PopupNhiemVuHangNgay.Creat();
        Game.Run(1);
        // If nothing were claimed here, the wait below would end at once and prove nothing.
        Assert.All(Claimed, Assert.True);
        // 23:59:30 plus 31 seconds is 00:00:01, which leaves 23:59:59 until the next midnight.
        now = now.AddSeconds(31);
        Game.Until(static () => !Claimed.Contains(true));
        Game.Run(0.1);
        Assert.Equal("23:59:59", Quests.Object.GetInChildren<TimePill>()!.Time.Text);
    }
}
