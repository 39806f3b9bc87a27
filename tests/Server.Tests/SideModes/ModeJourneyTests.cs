/*
 * Taps its way from the modes screen into a battle or lobby and back to the menu, for rock
 * builder, tower rush, duels and climbs. Enter does the way in and returns only when the mode's
 * own sign is there and the loading curtain is gone, so the next tap finds its target. After that,
 * tests wait for popups or buttons before they read the battle or the account.
 */
namespace WindingKeep.Server.Tests;

/// <summary>From the card of a mode into its battle and back, by pressing what can be seen.</summary>
public sealed class ModeJourneyTests() : RichPlayerFixture(SeasonedPlayer.OpenModes)
{
    static BattleMode Mode => PlayedGame.Battle.currentMod;

    /// <summary>
    /// The sign differs from mode to mode, so the caller supplies it: a popup for one, a button for
    /// another.
    /// </summary>
    void Enter(string banner, Func<bool> isReady)
    {
        GUIManager.Instance!.GetScreen<ScreenMain>()!.GoTo(ScreenMain.Modes);
        Tap(banner);
        Game.Until(() => isReady() && PopupLoadingBattle.Instance is null);
    }

    [Fact]
    public void A_rush_pays_its_gold_and_leads_back_to_the_modes()
    {
        var gold = PlayedGame.Account.gamer!.currentGolds;
        Enter("PlayTowerRush", static () => PopupSelectHeroPack.Instance is not null);
        Tap("GotIt");
        Tap("Team0");
        Game.Until(static () => PopupSelectHeroPack.Instance is null);
        Game.Player.Build();
        Tap("Start");
        Game.Until(static () => PopupNhanThuongModPhu.Instance is not null);
        // Read while the prize is still on view, since the way back to the menu leaves the battle
        // behind.
        var promised = PlayedGame.Battle.Mode!.Prize;
        Game.Run(1);
        Tap("Continue");
        Game.Run(1);
        Assert.True(PlayedGame.IsInMenu);
        var earned = PlayedGame.Account.gamer!.currentGolds - gold;
        Assert.InRange(earned, 100, 1500);
        // What was announced, what the account gained and the currency must all agree. The range
        // above only guards against absurd amounts.
        Assert.Equal((RewardChung.GOLD, earned), promised);
        Assert.NotNull(Finger.Find("PlayTowerRush"));
    }

    [Fact]
    public void Whoever_forgets_the_rocks_reads_it_and_can_begin_all_the_same()
    {
        Enter("PlayRockBuilder", static () => Finger.Find("GotIt") is not null);
        Tap("GotIt");
        Assert.Contains(Localization.Get("RocksFirst"), Finger.Read(GUIManager.Instance!.GetScreen<ScreenBattle>()!.Object));
        Tap("Start");
        // The hint is advice only: Start must work although no rock was placed.
        Assert.True(PlayedGame.Battle.IsInWaveBattle);
    }

    [Fact]
    public void An_empty_place_of_a_duels_team_leads_to_the_teams()
    {
        Enter("PlayDuels", static () => PopupRankTrophy.Instance is not null);
        PlayedGame.Account.rewardTrophy!.choosenPack = 0;
        // The popup is already open, so it has to load the team again to show the changed choice.
        PopupRankTrophy.Instance!.LoadDoiHinh();
        Tap("Empty");
        Assert.NotNull(PopupSelectHeroPvP.Instance);
    }

    [Fact]
    public void A_climb_is_joined_played_with_boosts_and_ends_before_its_ranking()
    {
        Enter("PlayLeoThap", static () => PopupLeoThap.Instance is not null);
        Tap("Join");
        Game.Until(static () => Finger.Find("Climb") is not null);
        Tap("Climb");
        Game.Until(static () => Mode == BattleMode.LeoThap && Player.CanPress("Start") && PopupLoadingBattle.Instance is null);
        // Builds while it waits, so that the waves are survived until a boost is offered.
        Game.Player.PlayUntil(static () => PopupBuffPassive.Instance is not null, Game.Player.Build);
        Tap("Boost1");
        var boost = Assert.Single(Boosts);
        Game.Player.PlayUntil(static () => Player.CanPress("Start"), static () => { });
        // Noted before the climb is put aside, to be compared with the wave after the return.
        var wave = PlayedGame.Battle._waveController.stageNum;
        // A climb that is put aside goes on at the same wave.
        Tap("Pause");
        Tap("Later");
        Game.Until(static () => Finger.Find("ContinueClimb") is not null);
        // A climb put aside still counts as the one played today.
        Assert.Equal((true, 1), (PlayedGame.IsInMenu, PlayedGame.Account.gamer!.leoThapData!.numPlayBattleToday));
        Tap("ContinueClimb");
        Game.Until(static () => Mode == BattleMode.LeoThap && Player.CanPress("Start") && PopupLoadingBattle.Instance is null);
        Assert.Equal((boost, wave), (Assert.Single(Boosts), PlayedGame.Battle._waveController.stageNum));
        Tap("Pause");
        Tap("Quit");
        // Answering no must lead back to where Quit can be tapped again; only yes ends the climb.
        Tap("No");
        Tap("Quit");
        Tap("Yes");
        Game.Until(static () => PopupEndGame.Instance is not null);
        Game.Run(1);
        Tap("Continue");
        Game.Run(1);
        Tap("NextBattle");
        Game.Until(static () => PopupLeoThap.Instance is not null);
        Assert.True(PlayedGame.IsInMenu);
    }

    /// <summary>
    /// Works only while a climb is the current mode of the battle, as the cast fails for other
    /// controllers.
    /// </summary>
    static List<BuffType> Boosts => ((LeoThapController)PlayedGame.Battle.Mode!).playerInBattleLeoThap!.listBuffs;
}
