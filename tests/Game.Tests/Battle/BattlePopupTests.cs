/*
 * Drives the real popups of a battle by taps and the back button, and checks what they do to the
 * battle, the clock and the account. Begin starts chapter 0 up to the choice of towers, and the
 * constructor then makes the test itself the battle's Hud, so that revive offers, results and
 * hints open as popups. Popups are reached through their static Instance, which is null once they
 * have closed. Time matters throughout: the runs between the steps let popups open, react and go.
 */
namespace WindingKeep.Tests;

/// <summary>The first battle before its first wave. Everything that the battle has to show opens as a popup.</summary>
public sealed class BattlePopupTests : InterfaceFixture, IBattleHud
{
    /// <summary>
    /// The battle is set up before the Hud is connected, because this cannot be used in the call to
    /// the base constructor.
    /// </summary>
    public BattlePopupTests() : base(Begin())
    {
        Battle.Hud = this;
        World.Create<TimeController>();
        Run(0.1);
    }

    static BattleController Battle => BattleController.Instance!;
    static GameController Game => Battle._gameController;
    static UserInfo Account => GameClient.Instance!.UInfo;

    /// <summary>
    /// Static, since it runs before the test object exists. The tables are loaded before the
    /// account is made from them, and the account and server are in place before BattleFlow.Start
    /// needs them. The ten frames bring the battle to CHOOSETOWER.
    /// </summary>
    static World Begin()
    {
        var world = GameWorlds.Make();
        using var scope = world.Enter();
        ConfigManager.LoadConfigs_Client();
        var controller = WindingKeepGame.CreateServices(world);
        GameClient.Instance!.UInfo = NewAccount.Create(1, TimeUtils.Now);
        controller.Server = new LocalBattles(GameClient.Instance);
        BattleFlow.Start(0);
        for (var i = 0; i < 10; i++) world.Frame(Clock.UsualFrame);
        return world;
    }

    void IBattleHud.ShowRevive() => PopupRequestHoiSinh.Create();
    void IBattleHud.ShowResult(ResultInfor result, GeneralReward? reward, BattleMode mode) => PopupEndGame.Creat(result, reward, mode);

    void IBattleHud.ShowHint(HintType hint, string? text) => PopupSmartHint.Creat(hint, text);

    /// <summary>
    /// The short run gives the tapped button time to act before the test looks at the outcome.
    /// </summary>
    void Click(string name)
    {
        Finger.Tap(name);
        Run(0.1);
    }

    [Fact]
    public void A_battle_stands_as_long_as_any_popup_pauses_it_and_quitting_loses_it()
    {
        Assert.Equal(GAMESTATE.CHOOSETOWER, Game.gameState);
        // Two popups now hold the clock. Continue closes one of them, and time must stand still
        // until the back button has closed the other.
        PopupShowMetNewBot.Create("Bull");
        PopupPause.Create();
        Run(0.5);
        Assert.Equal(0, World.Time.Scale);
        Click("Continue");
        Assert.Equal(0, World.Time.Scale);
        PressBack();
        Run(0.1);
        Assert.Equal(1, World.Time.Scale);

        PopupPause.Create();
        Run(0.5);
        Click("Quit");
        Assert.Equal(GAMESTATE.OUTBATTLE, Game.gameState);
        Assert.NotNull(PopupEndGame.Instance);
        // The result popup is open but does not stop the clock, and the pause popup has released
        // it.
        Assert.Equal(1, World.Time.Scale);
    }

    [Fact]
    public void The_speed_can_be_chosen_from_the_third_chapter_on_and_is_remembered()
    {
        var speed = World.Find<TimeController>()!;
        // With only the first chapter open, the button has no effect and stays at x1. Opening
        // chapters 1 and 2 makes three, and the same press gives x1.5.
        speed.ControlTimeScale();
        Assert.Equal(("x1", 1), (speed.Label, World.Time.Scale));
        for (var chapter = 1; chapter <= 2; chapter++) Account.OpenChapter(chapter);
        speed.ControlTimeScale();
        Assert.Equal(("x1.5", 1.5f), (speed.Label, World.Time.Scale));

        // A switched-off controller gives the clock back at normal speed but keeps the choice,
        // which returns when it is switched on. The end of the battle resets the speed as well.
        speed.Object.SetActive(false);
        Assert.Equal(1, World.Time.Scale);
        speed.Object.SetActive(true);
        Assert.Equal(1.5f, World.Time.Scale);
        Game.ComeToLose(false, false);
        Run(0.1);
        Assert.Equal(1, World.Time.Scale);
    }

    [Fact]
    public void Who_lets_the_time_pass_has_lost()
    {
        Game.ComeToLose(true, false);
        // Half a second before the countdown ends there must be no result yet. One more second
        // takes the clock past the end, and the offer gives way to the result.
        Run(ConfigManager.GetCountDownTimeRevive() - 0.5);
        Assert.Null(PopupEndGame.Instance);
        Run(1);
        Assert.True(PopupRequestHoiSinh.Instance == null && PopupEndGame.Instance != null);
    }

    [Fact]
    public void Whoever_taps_on_as_the_castle_falls_has_chosen_nothing_yet()
    {
        Battle.Server = new Seller(GameClient.Instance!, false);
        Account.gamer!.currentGems = 100;
        Game.ComeToLose(true, false);
        Run(0.1);
        // These taps are spread over about a second and must all be ignored, although the gems
        // would suffice. After half a second without a tap, one tap is enough to buy.
        for (var i = 0; i < 10; i++) Click("ReviveForGems");
        Assert.NotNull(PopupRequestHoiSinh.Instance);
        Run(0.5);
        Click("ReviveForGems");
        Assert.Null(PopupRequestHoiSinh.Instance);
    }

    [Fact]
    public void A_second_chance_brings_the_wave_back_with_one_life_and_some_silver()
    {
        var silver = Battle._goldController.currentGold;
        PopupMessage.Say("MoveInWave");
        Game.ComeToLose(true, false);
        // A message still on the screen must be hidden as soon as the castle falls.
        Assert.False(PopupMessage.Instance!.Object.Active);
        Run(1);
        Click("Revive");
        Run(6);
        Assert.Equal((GAMESTATE.CHOOSETOWER, 1, silver + ConfigManager.GetGoldRevive()), (Game.gameState, Battle.bloodController.CurrentBlood, Battle._goldController.currentGold));
        Assert.Empty(PopupManager.instance!.activePopups);
    }

    /// <summary>
    /// With 10 gems the request fails on the price and the offer stays open. With 100 the server
    /// decides: if it agrees, the wave returns; if it refuses, the offer closes and the result is
    /// shown.
    /// </summary>
    [Theory]
    [InlineData(10, false, GAMESTATE.OUTBATTLE, true)]
    [InlineData(100, false, GAMESTATE.CHOOSETOWER, false)]
    [InlineData(100, true, GAMESTATE.OUTBATTLE, false)]
    public void A_second_chance_for_gems_needs_the_gems_and_their_keeper(int gems, bool isRefused, GAMESTATE state, bool isStillOffered)
    {
        Battle.Server = new Seller(GameClient.Instance!, isRefused);
        Account.gamer!.currentGems = gems;
        Game.ComeToLose(true, false);
        Run(1);
        Click("ReviveForGems");
        Assert.Equal((state, isStillOffered), (Game.gameState, PopupRequestHoiSinh.Instance != null));
        Assert.Equal(isRefused, PopupEndGame.Instance != null);
    }

    [Fact]
    public void After_a_victory_the_next_chapter_is_chosen_once_however_often_one_presses()
    {
        Game.ComeToWin();
        // Neither the back button nor Continue may choose a chapter, which is why it is still 0
        // below.
        PressBack();
        Run(2.5);
        Click("Continue");
        Run(1);
        var result = PopupEndGame.Instance!;
        Assert.Equal(0, Account.currentChapter);
        Click("NextBattle");
        // Closes the result a second time, right after NextBattle. If both counted, the next
        // chapter would be chosen twice or the play noted twice, and numPlays would not be 1.
        result.OnCloseBtnClick(true);
        Run(0.5);
        Assert.Equal((1, GUIManager.Main), (Account.currentChapter, GUIManager.Instance!.CurrentScreen));
        // The feature that this victory opens can be used at once.
        Assert.IsType<PopupUnlockNewFeature>(Assert.Single(PopupManager.instance!.activePopups));
        Assert.False(Account.IsLockedEventMode(EventModeType.Talent));
        Assert.Equal(1, Account.chapterDatas![0].numPlays);
    }

    [Fact]
    public void The_curtain_shields_a_battle_that_is_set_up_and_then_goes()
    {
        PopupLoadingBattle.Creat(GameScenes.Battle, PopupLoadingBattle.SavedBattle);
        Run(0.1);
        // The back button must not lift the curtain while the battle is being set up. It is still
        // the only popup a second later and goes by itself within the next two.
        PressBack();
        Run(1);
        Assert.IsType<PopupLoadingBattle>(Assert.Single(PopupManager.instance!.activePopups));
        Run(2);
        Assert.Empty(PopupManager.instance.activePopups);
    }

    [Fact]
    public void Some_defeats_in_a_chapter_leave_a_hint_for_the_menu()
    {
        // The table says after how many defeats which hint comes. Defeat 1 leaves the entry at
        // index 1 and so on, and the last one, which has no entry left, leaves 0. The setting is
        // cleared each time so that an old hint cannot pass for a new one.
        var expected = ConfigManager.GetLoseChapterCondition(0)!;
        for (var defeat = 1; defeat <= expected.Count; defeat++)
        {
            World.Settings.Set("LoseHint", 0);
            PopupEndGame.Creat(new ResultInfor(ResultBattle.LOSE, 3, 5, 0, 0), null, BattleMode.Normal).OnCloseBtnClick(true);
            Assert.Equal(defeat < expected.Count ? expected[defeat] : 0, World.Settings.GetInt("LoseHint"));
        }
    }

    [Fact]
    public void A_light_bulb_goes_out_alone_and_a_curse_waits_until_it_is_read()
    {
        PopupSmartHint.Creat(HintType.BlockPath, null);
        // While one hint is showing, a second is refused and Creat returns null.
        Assert.Null(PopupSmartHint.Creat(HintType.MergeTower, null));
        Run(ConfigManager.GetTimeShowHintSeconds() + 0.2);
        Assert.True(PopupSmartHint.Instance == null);

        PopupSmartHint.Creat(HintType.MergeTower, null);
        PopupPause.Create();
        AnnounceCurse();
        Run(2.5);
        // A hint that goes out alone is not on the back stack, so the back button closes the pause
        // popup instead. Afterwards the curse takes the hint's place, and it is on the stack.
        Assert.False(PopupSmartHint.Instance!.addToBackStack);
        PressBack();
        Run(1.5);
        Assert.True(PopupSmartHint.Instance.addToBackStack);
        // The curse's data is kept until its popup is closed and only then cleared, so it cannot
        // be lost unread.
        Assert.NotNull(Battle._hardModeController.statsHardMode);
        PressBack();
        Assert.True(PopupSmartHint.Instance == null);
        Assert.Null(Battle._hardModeController.statsHardMode);
    }

    /// <summary>Announces a curse, as if a boss had just fallen on the second hard level.</summary>
    static void AnnounceCurse()
    {
        // The level goes onto the account before SetStats, which is given no level of its own, and
        // the curse is drawn before it is fetched.
        var rules = Battle._hardModeController;
        Account.currentHardMode = 2;
        rules.SetStats();
        rules.CheckStatHardModeCurseAfterBoss();
        rules.GetCurseAfterBoss();
    }

    /// <summary>
    /// A server that settles a revive at once by calling one of the callbacks. Ends of battles go
    /// on to LocalBattles, so they still count for the account, while saving and resetting do
    /// nothing. The case without an answer does not occur here.
    /// </summary>
    sealed class Seller(GameClient client, bool refuses) : IBattleServer, IReviveSeller
    {
        readonly LocalBattles battles = new(client);

        public void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) { }
        public void RequestEndBattleData(BattleUInfo battle, EndOfBattle end) => battles.RequestEndBattleData(battle, end);
        public void ResetBattleData(bool reload) { }
        public void RequestReviveByGemBattle(Action onRevived, Action onRefused, Action onUnanswered) => (refuses ? onRefused : onRevived)();
    }

    [Theory]
    [InlineData(ResultBattle.WIN, 1, 0, 2)]
    [InlineData(ResultBattle.WIN, 3, 0, 3)]
    [InlineData(ResultBattle.WIN, 1, 2, 3)]
    [InlineData(ResultBattle.LOSE, 1, 0, 3)]
    public void A_victory_leads_to_the_next_chapter_and_everything_else_back_to_the_highest(ResultBattle result, int chapter, int hardMode, int next)
    {
        // Chapters up to 3 are open. A win in chapter 1 leads to 2, but a win in 3 stays there
        // because 4 is not open. A win on a hard level and a defeat both go to 3, the highest.
        for (var opened = 1; opened <= 3; opened++) Account.OpenChapter(opened);
        BattleFlow.Leave(new ResultInfor(result, 5, 1, chapter, hardMode));
        Assert.Equal(next, Account.currentChapter);
    }
}
