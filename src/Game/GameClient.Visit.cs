using WindingKeep.Duels;
using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    static readonly TimeSpan longestAbsence = TimeSpan.FromSeconds(1200);

    /// <summary>More than any picture takes.</summary>
    static readonly TimeSpan clockJump = TimeSpan.FromSeconds(5);

    /// <summary>A new player sees where he is before he is greeted. The main screen's first picture needn't wait for the greeting's.</summary>
    const float MomentAtHome = 0.02f;

    const float BetweenKnocks = 5;

    DateTime applicationPauseTime, latestFrame;
    double nextKnock;
    bool wasOffline;

    /// <summary>From the server's welcome to the main screen, where a battle that the game ended in waits.</summary>
    public void LoadAsynchronously(LoginResponse login)
    {
        TrackingEvent.LogLoginEvent("DoneDeviceAccount");
        TrackingEvent.LogLoginEvent("LoginResponseOK");
        UInfo.currentChapter = UInfo.GetHighestChapter();
        UInfo.currentHardMode = 0;
        WindingKeepGame.CreateServices(World);
        var battles = new ServerBattles(this);
        (BattleController.Instance!.Server, BattleUserInfor.Instance!.Source) = (battles, battles);
        TrackingEvent.LogLoginEvent("LoadMainScreen");
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        isLoginSuccessfully = true;
        KorvanTarvikSDKInit.Init(this);
        TrackingEvent.LogLoginEvent("DoneMainScreen");
        if (login.battleUInfo is { } battle) battles.OfferSavedBattle(battle, login.saveWaveInfor);
        else Delay.Real(this, MomentAtHome, GreetNewPlayer);
    }

    void GreetNewPlayer()
    {
        if (TutorialHelper.IsFirstPlay(UInfo)) PopupWelcome.Create();
    }

    /// <summary>Leaves whatever is played, and forgets the player. The opening screen leads in again.</summary>
    public void LogOut()
    {
        BattleController.Instance?.Keep();
        isLoginSuccessfully = false;
        ForgetRequests();
        refreshes.Clear();
        looks.Clear();
        UInfo = new UserInfo();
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

    /// <summary>Tables, texts and account are loaded anew.</summary>
    public void RestartGame() => LogOut();

    /// <summary>
    /// A device that was asleep, or whose clock was set, no longer knows what time it is for the server, by whose clock everything
    /// in the account goes.
    /// </summary>
    protected override void OnUpdate()
    {
        var now = World.UtcNow;
        if (isLoginSuccessfully && IsConnected && (now - latestFrame).Duration() > clockJump) RequestGetUserInfo(["gamer"], isRunInBackground: true);
        latestFrame = now;
        if (isLoginSuccessfully && IsConnected) LookForServer();
    }

    /// <summary>
    /// While the server is gone whatever needs it only says so, and would go on saying so. Once it is back, all that has hidden
    /// something meanwhile looks again.
    /// </summary>
    void LookForServer()
    {
        if (wasOffline && !IsLastConnectTimeOut) NetworkDataSync.SyncAll();
        wasOffline = IsLastConnectTimeOut;
        if (!wasOffline || IsAsking || World.Time.RealTime < nextKnock) return;
        nextKnock = World.Time.RealTime + BetweenKnocks;
        Look(AccountRequests.Account, new GetUserInfoRequest { Props = ["gamer"] }, answer =>
        {
            UpdateUserInfo(answer.UInfo);
            if (IsOutdated) RefreshAccount();
        }, onceAtATime: true);
    }

    /// <summary>Whoever left the window minimised for long comes to a game that has gone on without it.</summary>
    void OnBackgroundChanged(bool isLeft)
    {
        if (isLeft) applicationPauseTime = World.UtcNow;
        else if (isLoginSuccessfully && World.UtcNow - applicationPauseTime > longestAbsence) LogOut();
    }
}
