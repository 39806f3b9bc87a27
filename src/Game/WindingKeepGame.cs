namespace WindingKeep;

/// <summary>Starts the game in a new world.</summary>
public static class WindingKeepGame
{
    public static void Begin(World world)
    {
        world.DefineScene(GameScenes.Opening, () =>
        {
            GameInterface.Template.Create();
            world.Create<GameClient>();
            world.Create<ClanChatClient>();
            world.Create<LoaderBundleManager>();
            TarvikAdsManager.instance.Service = new LittleTheatre();
            world.Create<NotificationManager>();
            PublisherEntrance.Open(world);
            TarvikAdsManager.instance.CheckConsent();
        });
        // The battle belongs to its controller. Entering its scene only removes what was there before.
        world.DefineScene(GameScenes.Battle, static () => { });
        world.LoadScene(GameScenes.Opening);
    }

    /// <summary>Creates what battles need, or returns it if it exists already. Called before the main screen opens.</summary>
    public static BattleController CreateServices(World world)
    {
        if (BattleController.Instance is { } ready) return ready;
        if (GameClient.Instance is null) world.Create<GameClient>();
        world.Create<BattleUserInfor>();
        if (BattlePvpClient.Instance is null) world.Create<BattlePvpClient>();
        var battle = world.Create<BattleController>();
        (battle.Stage, battle.Chronicle) = (new BattleStage(), new BattleReports());
        battle.AddMode<TutorialController>("Training", BattleMode.Tutorial);
        battle.AddMode<LeoThapController>("Climb", BattleMode.LeoThap);
        battle.AddMode<PvpController>("Duels", BattleMode.PvP);
        battle.AddMode<ModPhuController>("SideModes", BattleMode.RockBuilder, BattleMode.TowerRush);
        if (GUIManager.Instance is not null) battle.Object.Add<DuelStage>();
        return battle;
    }

    /// <summary>Loads tables and texts in the background while the title screen is already visible, and then lets that screen go on.</summary>
    public static async Task Load(World world)
    {
        await Task.Run(() => ConfigManager.Prepare(world.Resources)).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        // Errors are reported here, in the world's log and to the player.
        world.Enqueue(() => OpenEntrance(world));
    }

    /// <summary>Opens the main screen without a server. The account isn't saved, and all tutorials count as done.</summary>
    public static void OpenMenu(World world)
    {
        CreateServices(world);
        var client = GameClient.Instance!;
        client.UInfo = NewAccount.Create(1, TimeUtils.Now);
        client.UInfo.tutorialInfors!.FinishAll();
        PopupNewChapter.MarkAsSeen(client.UInfo);
        (BattleController.Instance!.Server, BattleUserInfor.Instance!.Source) = (new LocalBattles(client), new LocalBattleSource(world.Random));
        GUIManager.Instance!.SetScreen(GUIManager.Main);
    }

    static void OpenEntrance(World world)
    {
        try
        {
            ConfigManager.LoadTexts();
            AccountEntrance.Of(world).IsOpen = true;
            GUIManager.Instance?.GetScreen<ScreenIntro>()?.StartCoStartLoading();
        }
        catch (InvalidDataException wrong)
        {
            world.Log.Error(wrong.Message);
            if (world.Resources.Find<TextAsset>("Localization") is { } texts) Localization.LoadCSV(texts.Bytes, merge: true);
            PopupConfirm.Create($"{Localization.Get("LoadFailed")}\n{wrong.Message.Split(':')[0]}", world.Quit);
        }
    }
}
