/*
 * Keeps one world alive for fifty rounds, each a battle cut short followed by every popup of the
 * list. PlayBattle and OpenAndClose clear up behind themselves, because the next step starts from
 * the same managers. The managed memory after ten rounds and after fifty is reported side by side,
 * with the highest working set and the number of logged errors.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>
/// Measures the memory of one game over a long evening: short battles of several modes, and popups opened and closed in between. It must
/// not grow.
/// </summary>
sealed class EveningMeasure : Measure
{
    /// <summary>
    /// Ten rounds go through the five entries of the mode list twice, so what their first use keeps
    /// in memory is already part of the early figure.
    /// </summary>
    const int Rounds = 50, EarlyRounds = 10;
    const int FramesPerPicture = 12;
    const double SecondsOfCurtain = 4, SecondsOfWave = 12, SecondsOfPopup = 0.4;

    static readonly BattleMode[] modes = [BattleMode.Normal, BattleMode.RockBuilder, BattleMode.LeoThap, BattleMode.Normal, BattleMode.TowerRush];

    static readonly Action[] popups =
    [
        () => PopupSetting.Create(), () => PopupSelectLanguage.Create(), () => PopupChooseAvatar.Create(), () => PopupChooseYourName.Create(), () => PopupLeaderboard.Create(),
        () => PopupMail.Creat(), () => PopupAllOffer.Creat(), () => PopupPurchaseVePVP.Creat(),
        () => PopupRewardLeaderboard.Creat(ConfigManager.leaderBoardConfig.listRewardTrophy),
        () => PopupConfirm.Create(Localization.Get("quit_confirm_msg"), null, hasNoBtn: true),
    ];

    public override void Run(Action<string, double> report)
    {
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, 1080, 1920);
        Stage.SetUp(world, "English");
        // Entering this scene runs nothing here: the rounds go on with the controller that is
        // already in BattleController.Instance.
        world.DefineScene(GameScenes.Battle, static () => { });
        MenuSamples.Experienced();
        var (early, most) = (0.0, 0.0);
        for (var round = 0; round < Rounds; round++)
        {
            // The list has five modes and the option is round % 5, so an entry gets the same
            // option each time: RockBuilder 1, LeoThap 2, TowerRush 4.
            PlayBattle(world, film, modes[round % modes.Length], round);
            // The working set is read after the battle and again after the popups. A peak that is
            // gone by then is not seen.
            most = Math.Max(most, Resident);
            foreach (var open in popups) OpenAndClose(world, film, open);
            most = Math.Max(most, Resident);
            if (round == EarlyRounds - 1) early = Held();
        }
        var late = Held();
        report("evening.most_mb", most);
        report("evening.managed_early_mb", early);
        report("evening.managed_late_mb", late);
        report("evening.errors", world.Log.Errors);
    }

    /// <summary>Returns the managed memory that is still in use, in megabytes.</summary>
    static double Held() => GC.GetTotalMemory(forceFullCollection: true) / Megabyte;

    static void PlayBattle(World world, Film film, BattleMode kind, int round)
    {
        var battle = BattleController.Instance!;
        (battle.FindMode(kind) as ModPhuController)?.LoadData("", kind, round % 5, null);
        PopupLoadingBattle.Creat(GameScenes.Battle, (int)kind);
        // The mode is looked at only after these frames, which give the loading popup time to run.
        Watch(world, film, SecondsOfCurtain);
        // A mode that waits for a choice of towers gets the first pack. Otherwise it would still
        // be waiting when the start is checked below.
        if (battle.Mode is ModPhuController { state: ModPhuState.ChoosePack } rush) rush.ChooseTowerPack(rush.packs[0]);
        Watch(world, film, 1);
        // An evening without battles would give good but worthless figures, so a mode that cannot
        // start ends the measurement.
        if (battle.Mode is not { CanPressStart: true } mode) throw new InvalidOperationException($"A battle of {kind} does not begin");
        var player = ScriptedPlayer.Create("greedy", 1);
        if (mode.CanMoveRocks) player.LayRocks(new RandomSource(1));
        else player.Prepare();
        mode.PressStart();
        Watch(world, film, SecondsOfWave);
        // The battle is broken off after its twelve seconds, not played out. Popups, board and
        // screen are put back here, and the last second lets frames run before memory is read.
        PopupManager.instance!.ClearAll();
        battle.ClearAll();
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        Watch(world, film, 1);
    }

    static void OpenAndClose(World world, Film film, Action open)
    {
        open();
        Watch(world, film, SecondsOfPopup);
        var shown = PopupManager.instance!.activePopups;
        if (shown.Count == 0) throw new InvalidOperationException("A popup did not open");
        // The popup on top is closed the way a player would do it, with frames to run in
        // afterwards. ClearAll then removes whatever is still open, so that the next popup starts
        // from none.
        shown[^1].OnCloseBtnClick(false);
        Watch(world, film, SecondsOfPopup);
        PopupManager.instance.ClearAll();
    }

    static void Watch(World world, Film film, double seconds)
    {
        // At 60 frames a second, one second gives 60 frames, and 0, 12, 24, 36 and 48 are drawn.
        // Frame 0 is among them, so even a short wait makes a picture.
        for (var frame = 0; frame < seconds / Clock.UsualFrame; frame++)
        {
            world.Frame(Clock.UsualFrame);
            if (frame % FramesPerPicture == 0) film.Draw();
        }
    }
}
