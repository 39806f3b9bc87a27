namespace WindingKeep.Network;

public sealed partial class GameClient
{
    static readonly TimeSpan longestAbsence = TimeSpan.FromSeconds(1200);

    /// <summary>More than any picture takes.</summary>
    static readonly TimeSpan clockJump = TimeSpan.FromSeconds(5);

    const float BetweenKnocks = 5;

    DateTime applicationPauseTime, latestFrame;
    double nextKnock;
    bool wasOffline;

    public void LoadAsynchronously(LoginResponse login) => Household.Instance!.Open(login);

    /// <summary>Leaves whatever is played, and forgets the player. The opening screen leads in again.</summary>
    public void LogOut()
    {
        Household.Instance?.Keep();
        isLoginSuccessfully = false;
        ForgetRequests();
        refreshes.Clear();
        looks.Clear();
        UInfo = new UserInfo();
        Household.Instance?.Close();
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
