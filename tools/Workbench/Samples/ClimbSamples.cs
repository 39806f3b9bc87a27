/*
 * Shows the climb's popups with a made-up group of nine. Lobby prepares the player and opens the
 * main popup, and the samples of the end and the reward build on it. Group reads the player's
 * name, so it has to be called after Lobby has set it.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of the climb, with the player among others.</summary>
static class ClimbSamples
{
    /// <summary>
    /// Sorted by wave, then by damage: both climbers at wave 12 are ordered by 6480 against 5210.
    /// The nameless fourth row is the player's, filled in by Group.
    /// </summary>
    static readonly (string Name, int Wave, long Damage)[] group =
    [
        ("Mira the Brave", 17, 48_200), ("Anselm", 15, 9120), ("Old Bert", 14, 21_400), ("", 12, 6480), ("Tom", 12, 5210),
        ("Brindle", 11, 8930), ("Kestrel of Elm", 9, 3310), ("Nia", 6, 1240), ("Pim", 4, 870),
    ];

    static GamerData Player => GameClient.Instance!.UInfo.gamer!;

    public static void Join() => Lobby(0, hasJoined: false);

    /// <summary>Shows the climb's popup, with the player in fourth place.</summary>
    public static void Lobby(int plays, bool hasJoined = true, bool isWaiting = false)
    {
        MenuSamples.At(3);
        Player.displayName = "Juniper";
        // A player who hasn't joined has an empty group name. The next free play is 5:12:33 away.
        Player.leoThapData = new LeoThapData { currentLeoThapGroup = hasJoined ? "7" : "", rankIndex = 2,
            numPlayBattleToday = plays, nextFreePlayTime = TimeUtils.Now.AddSeconds(18_753) };
        PopupLeoThap.Creat(new JoinLeoThapResponse
        {
            lisUsers = hasJoined ? Group() : [], endTime = TimeUtils.Now.AddSeconds(148_329), bossIndex = 1, battleUInfor = isWaiting ? new() : null,
        });
    }

    /// <summary>
    /// The table holds the wave reached, so the number cleared is one lower: the player at wave 12
    /// has cleared 11.
    /// </summary>
    static List<UserLeoThapData> Group() => [.. group.Select(static (climber, i) => new UserLeoThapData
    {
        GID = i == 3 ? GameClient.Instance!.UInfo.GID : 1000 + i, displayName = i == 3 ? Player.displayName! : climber.Name,
        numWaveCleard = climber.Wave - 1, dmgInFinalWave = climber.Damage,
    })];

    public static void End()
    {
        Lobby(0);
        PopupLeoThapLastBounty.Creat(Group());
    }

    /// <summary>Shows the end of a climb that the player has won and can share with his clan.</summary>
    public static void Won()
    {
        Lobby(0);
        GameClient.Instance!.UInfo.userClanData = new() { clanID = 1 };
        // Leaving out the first climber moves the player from fourth place to third.
        PopupLeoThapLastBounty.Creat([.. Group().Skip(1)]);
    }

    public static void Claimed()
    {
        Lobby(0);
        PopupClaimLeoThapReward.Creat(GameClient.Instance!.UInfo, new GeneralReward { ["Gem"] = 90, Chests = [new ChestReward { Name = "Chest_Epic" }] });
    }
}
