namespace WindingKeep;

/// <summary>Takes the player from the login to the main screen, where an interrupted battle can be continued, and back to the title screen.</summary>
sealed class OpenHouse : Household
{
    /// <summary>Seconds between the main screen and the greeting of a new player, so that the main screen is drawn first.</summary>
    const float MomentAtHome = 0.02f;

    public override void Open(LoginResponse login)
    {
        var client = GameClient.Instance!;
        TrackingEvent.LogLoginEvent("DoneDeviceAccount");
        TrackingEvent.LogLoginEvent("LoginResponseOK");
        client.UInfo.currentChapter = client.UInfo.GetHighestChapter();
        client.UInfo.currentHardMode = 0;
        WindingKeepGame.CreateServices(World);
        var battles = new ServerBattles(client);
        (BattleController.Instance!.Server, BattleUserInfor.Instance!.Source) = (battles, battles);
        TrackingEvent.LogLoginEvent("LoadMainScreen");
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        client.isLoginSuccessfully = true;
        KorvanTarvikSDKInit.Init(client);
        TrackingEvent.LogLoginEvent("DoneMainScreen");
        if (login.battleUInfo is { } battle) battles.OfferSavedBattle(battle, login.saveWaveInfor);
        else Delay.Real(client, MomentAtHome, static () =>
        {
            if (TutorialHelper.IsFirstPlay(UserInfo.Current)) PopupWelcome.Create();
        });
    }

    public override void Keep() => BattleController.Instance?.Keep();

    public override void Close()
    {
        ClanChatClient.Instance?.Disconnect();
        BattlePvpClient.Instance?.LogOut();
        PopupManager.instance?.ClearAll();
        BattleController.Instance?.ClearAll();
        BattleController.Instance?.DisableAllMode();
        GUIManager.Instance?.ClearScreen();
        ConfigManager.loaded = false;
        GUIManager.Instance?.SetScreen(GUIManager.Intro);
        BattleController.Instance?.Object.Destroy();
        BattleUserInfor.Instance?.Object.Destroy();
    }
}
