namespace WindingKeep.Network;

public sealed partial class GameClient
{
    static readonly TimeSpan longestAbsence = TimeSpan.FromSeconds(1200);

    /// <summary>Longer than any frame takes.</summary>
    static readonly TimeSpan clockJump = TimeSpan.FromSeconds(5);

    const float BetweenKnocks = 5;

    DateTime applicationPauseTime, latestFrame;
    double nextKnock;
    bool wasOffline;

    public void LoadAsynchronously(LoginResponse login) => Household.Instance!.Open(login);

    /// <summary>Leaves whatever is being played and forgets the player. The opening screen lets him sign in again.</summary>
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

    /// <summary>Loads tables, texts and account anew, by way of the opening screen.</summary>
    public void RestartGame() => LogOut();

    /// <summary>
    /// Fetches the server's time again after the device was asleep or its clock was set: everything in the account follows the
    /// server's clock.
    /// </summary>
    protected override void OnUpdate()
    {
        var now = World.UtcNow;
        if (isLoginSuccessfully && IsConnected && (now - latestFrame).Duration() > clockJump) RequestGetUserInfo(["gamer"], isRunInBackground: true);
        latestFrame = now;
        if (isLoginSuccessfully && IsConnected) LookForServer();
    }

    /// <summary>
    /// Asks every few seconds whether a server that was lost is back, because features that need it only say that it is gone.
    /// Once it is back, all views are updated, since some have hidden things meanwhile.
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

    /// <summary>Logs the player out after the window was minimised for long, because much may have changed on the server since.</summary>
    void OnBackgroundChanged(bool isLeft)
    {
        if (isLeft) applicationPauseTime = World.UtcNow;
        else if (isLoginSuccessfully && World.UtcNow - applicationPauseTime > longestAbsence) LogOut();
    }
}
