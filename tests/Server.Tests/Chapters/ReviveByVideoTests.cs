/*
 * Loses a battle on purpose and checks both ways a revival video can end: left early or watched
 * through. Pace is read before the fall, while the revive popup is open and after each video,
 * which shows that speed and volumes return to the right state each time. The local Watch opens
 * the theatre for both tries and needs the revive popup on screen.
 */
namespace WindingKeep.Server.Tests;

/// <summary>A player who has lost all lives can watch a video to revive. The battle then goes on as it was.</summary>
public sealed class ReviveByVideoTests : RichPlayerFixture
{
    /// <summary>Opens enough chapters for the player to choose the speed of battles.</summary>
    public ReviveByVideoTests() : base(static account =>
    {
        for (var chapter = 1; chapter < 4; chapter++) account.OpenChapter(chapter);
    }) { }

    (float Speed, float Music, float Sounds) Pace => (Game.World.Time.Scale, Game.World.Sounds.MusicVolume, Game.World.Sounds.Volume);

    [Fact]
    public void Who_leaves_early_is_still_asked_and_who_stays_fights_on()
    {
        Game.StartBattle();
        Game.Player.Finger.Tap("Speed");
        Game.Run(0.5);
        var before = Pace;
        Assert.Equal(1.5f, before.Speed);
        PlayedGame.Battle._waveController.SpawnBots();
        PlayedGame.Battle.DecreaseBlood(100);
        Game.Until(static () => PopupRequestHoiSinh.Instance is not null);

        Game.Run(0.1);
        var fallen = Pace;

        Watch();
        Assert.Equal(0, Game.World.Time.Scale);
        // A minute in the background doesn't count as watching: leaving afterwards still shows the
        // cancel text and brings back the pace of the popup.
        Game.World.IsInBackground = true;
        Game.Run(60);
        Game.World.IsInBackground = false;
        Game.Player.Finger.Tap("LeaveTheatre");
        Game.Run(0.3);
        Assert.True(Finger.Reads("watch_ads_cancel"));
        Assert.Equal(fallen, Pace);

        Watch();
        Game.Run(7);
        // The revival gives back one life, and the speed is again the 1.5 chosen before the fall.
        Assert.Equal((GAMESTATE.CHOOSETOWER, 1), (PlayedGame.State, PlayedGame.Battle.bloodController.CurrentBlood));
        Assert.Equal(before, Pace);
        Assert.DoesNotContain(PopupManager.instance!.activePopups, static popup => popup is not PopupMessage);
        Assert.Equal(0, Game.World.Log.Errors);

        void Watch()
        {
            Game.Run(1);
            Game.Player.Finger.Tap("Revive");
            Game.Run(3.5);
            Assert.NotNull(PopupLittleTheatre.Instance);
        }
    }
}
