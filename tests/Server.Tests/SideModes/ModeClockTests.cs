/*
 * Checks that used-up tries of rock builder return at the server's midnight while the player is
 * looking at the modes, even if the device's clock is days behind. TakeTry uses up a try by
 * request alone, without entering a battle, and CanPlay reads the button that the player sees.
 */
namespace WindingKeep.Server.Tests;

public sealed class ModeClockTests() : RichPlayerFixture(SeasonedPlayer.OpenModes)
{
    const int Rocks = (int)BattleMode.RockBuilder;

    static bool CanPlay => Finger.Find("PlayRockBuilder")!.Get<KitButton>()!.Interactable;

    void TakeTry()
    {
        var isTaken = false;
        GameClient.Instance!.Ask(SideModeRequests.Start, new StartModPhuRequest { modPhuType = Rocks }, answer =>
        {
            GameClient.Instance.UpdateUserInfo(answer.UInfo);
            isTaken = true;
        });
        Game.Until(() => isTaken);
    }

    /// <summary>The server's midnight counts, whatever date the device shows.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-50)]
    public void Tries_come_back_at_the_servers_midnight_while_one_looks(double hours)
    {
        var now = new DateTime(2040, 5, 1, 23, 59, 30, DateTimeKind.Utc);
        // Both clocks read the variable at each call, so changing it later moves them together.
        // With -50 hours the device shows 21:59:30 on 29 April.
        Server.World.WallClock = () => now;
        Game.World.WallClock = () => now.AddHours(hours);
        ScreenMain.instance!.mainScroll.GoToPanel(ScreenMain.Modes, atOnce: true);
        TakeTry();
        TakeTry();
        GameClient.Instance!.WatchAdsToGetPlayModePhu(Rocks);
        Game.Settle();
        Assert.True(CanPlay);
        TakeTry();
        Game.Run(11);
        Game.Settle();
        Assert.False(CanPlay);
        // From 23:59:30 to midnight exactly. No request is sent by the test after this.
        now = now.AddSeconds(30);
        Game.Until(static () => CanPlay);
    }
}
