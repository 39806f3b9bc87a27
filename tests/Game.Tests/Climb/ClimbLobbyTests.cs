/*
 * Opens the popup of the tower for a made-up player and checks what it offers and shows. Open
 * fills both sources that the popup draws on, the climb data of the account and the answer to
 * joining, and then lets half a second pass. The account has to be set first, because the popup is
 * created right after it. The tests then look for buttons and texts by their names.
 */
namespace WindingKeep.Tests;

/// <summary>The popup of the tower, from which climbs begin.</summary>
public sealed class ClimbLobbyTests : MenuFixture
{
    /// <summary>
    /// These exclude one another. A way that is missing from this list would go unnoticed when it
    /// appears beside another one.
    /// </summary>
    static readonly string[] ways = ["Join", "Climb", "ClimbByGem", "ContinueClimb", "NoClimb"];

    static UserInfo Player => GameClient.Instance!.UInfo;

    /// <summary>
    /// The defaults describe a player in a running group who hasn't climbed today, which leads to a
    /// free climb.
    /// </summary>
    void Open(int plays = 0, string? group = "7", bool isOver = false, bool isWaiting = false, int rank = 0, params List<UserLeoThapData> users)
    {
        Player.gamer!.leoThapData = new LeoThapData { rankIndex = rank, currentLeoThapGroup = group, isExpire = isOver,
            numPlayBattleToday = plays, nextFreePlayTime = World.UtcNow.AddHours(5) };
        // The mere presence of a battle record marks a climb that waits to be continued, so an
        // empty one will do.
        PopupLeoThap.Creat(new JoinLeoThapResponse { lisUsers = users, endTime = World.UtcNow.AddDays(2), battleUInfor = isWaiting ? new() : null });
        Run(0.5);
    }

    [Theory]
    [InlineData("Climb", 0)]
    [InlineData("ClimbByGem", 1)]
    [InlineData("NoClimb", 2)]
    [InlineData("ContinueClimb", 0, "7", false, true)]
    [InlineData("ContinueClimb", 2, "7", false, true)]
    [InlineData("Join", 0, "")]
    [InlineData("Join", 1, "7", true)]
    public void One_way_up_is_offered(string way, int plays, string group = "7", bool isOver = false, bool isWaiting = false)
    {
        Open(plays, group, isOver, isWaiting, users: new UserLeoThapData());
        // A waiting climb comes before the count of plays: 2 plays alone give NoClimb, but
        // ContinueClimb with a waiting one. No group, or one that is over, leads to Join whatever
        // the count.
        Assert.Equal([way], ways.Where(static name => Finger.Find(name) is not null));
    }

    /// <summary>Waves count from 0, and -1 means that the player hasn't climbed yet. The last wave is the golden goblin.</summary>
    [Fact]
    public void Ten_places_show_who_came_how_far()
    {
        Open(users: [new() { GID = 5, displayName = "<b>Mira", numWaveCleard = 17, dmgInFinalWave = 48_200 }, new() { GID = Player.GID, displayName = "Tom", numWaveCleard = -1 }]);
        Assert.Equal(["<b>Mira", Localization.Format("WaveLeoThap", 17), Localization.Format("DmgLeoThap", "48K")], Finger.Read("Climber1"));
        // The -1 of a player who hasn't climbed is shown as wave 0.
        Assert.Equal(["Tom", Localization.Format("WaveLeoThap", 0), Localization.Format("DmgLeoThap", "0")], Finger.Read("Climber2"));
        // Only two climbers came, so the places after them are filled with dashes up to the tenth.
        Assert.Equal(["10", "---"], Finger.Read("Climber10"));
        Assert.Null(Finger.Find("Climber11"));
    }

    /// <summary>Nobody falls from the first floor or rises from the last.</summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(4, true, true)]
    [InlineData(8, false, true)]
    public void The_board_says_who_changes_the_floor(int rank, bool canRise, bool canFall)
    {
        Open(rank: rank, users: new UserLeoThapData());
        Assert.Equal((canRise, canFall), (Finger.Find("RisingMark") is not null, Finger.Find("FallingMark") is not null));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    public void A_second_climb_asks_for_gems_and_whoever_has_too_few_stays(int left)
    {
        // left is what would remain after paying the first price: with -1 the player is one gem
        // short, and with 0 the gems are just enough, which must do.
        Player.gamer!.currentGems = ConfigManager.leoThapConfig.gemToBuyPlays[0] + left;
        Open(plays: 1, users: new UserLeoThapData());
        Finger.Tap("ClimbByGem");
        Run(0.3);
        Assert.Equal(left >= 0, PopupConfirmUseVP.Instance is not null);
        // Even with enough gems, the press only asks. The popup stays and no battle loads before
        // the player confirms.
        Assert.NotNull(PopupLeoThap.Instance);
        Assert.Null(PopupLoadingBattle.Instance);
    }

    /// <summary>The back key closes the list of floors before the popup.</summary>
    [Fact]
    public void The_floors_go_with_the_next_press()
    {
        Open(users: new UserLeoThapData());
        // Both ways of closing get the same treatment: a second press of the button, and the back
        // key. The second round also shows that the list can be opened again.
        foreach (var putAway in new Action[] { () => Finger.Tap("Ranks"), PressBack })
        {
            Finger.Tap("Ranks");
            Run(0.5);
            Assert.NotNull(Finger.Find("Floor"));
            putAway();
            Run(0.5);
            Assert.Null(Finger.Find("Floor"));
        }
        Assert.NotNull(PopupLeoThap.Instance);
    }
}
