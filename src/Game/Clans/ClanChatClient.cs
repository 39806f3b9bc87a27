namespace WindingKeep.Clans;

/// <summary>
/// The line to the clan. It stands only while the player has a clan or waits for one, and what it has brought belongs to this player
/// in this clan: nothing of it is left for the next.
/// </summary>
public sealed partial class ClanChatClient : SingletonMono<ClanChatClient>
{
    public const string Path = "/chat";
    /// <summary>The others still have to hear that somebody has left.</summary>
    const float Farewell = 5;

    static readonly TimeSpan[] retries = [TimeSpan.Zero, TimeSpan.FromSeconds(5), TimeSpan.FromSeconds(10), TimeSpan.FromSeconds(20)];

    ServerLine? line;
    bool reconnecting;
    (long Player, long Clan) member;

    /// <summary>Who belongs to the clan may have changed.</summary>
    public event Action? MembersChanged;

    public bool ConnectionReady => line is { IsOpen: true };

    /// <summary>The server sends what the clan says.</summary>
    public bool clanChatSubscribe { get; private set; }

    static bool NeedsLine => UserInfo.Current is { GID: > 0, userClanData: { } clan } && (clan.clanID > 0 || clan.requestedClan is { Count: > 0 });

    protected override void OnFirstWake() => Object.Persistent = true;

    protected override void OnDestroy() => Disconnect();

    protected override void OnUpdate()
    {
        Follow();
        SendWaiting();
    }

    /// <summary>Opens or closes the line, as the player needs it.</summary>
    public void CheckConnection()
    {
        Follow();
        if (!NeedsLine) Disconnect();
        else if (!ConnectionReady) StartConnection();
    }

    public void StartConnection()
    {
        if (reconnecting || !NeedsLine || GameClient.Instance is not { IsConnected: true } client) return;
        Disconnect();
        reconnecting = true;
        var moved = Localization.GetLocalization("ChatClanSrv", ConfigManager.language);
        line = new ServerLine(World, (moved.Length > 0 ? moved.TrimEnd('/') : client.BaseURL) + Path, retries)
            .On("OnTokenInvalid", () => client.ValidateResponse(new ExDataBase { ErrorCode = ERROR_CODE.INVALIDATE_ACCESS_TOKEN }))
            .On("OnNotFoundClan", () => World.Log.Note("Not found clan"))
            .On("OnJoinClanMessageSuccess", OnJoined)
            .On("OnLeaveClanMessageSuccess", () => clanChatSubscribe = false)
            .On("OnNewShare", CatchUp)
            .On<string>("OnRequestError", OnRefused)
            .On<string>("OnNewMessage", OnNewMessage)
            .On<string>("OnCheckListMember", _ => OnMembersChanged())
            .On<long, string>("OnUserClaimReward", (_, chat) => OnClaimed(chat));
        line.Opened += OnOpened;
        line.Broken += () => (reconnecting, clanChatSubscribe) = (true, false);
        line.Ended += () => (reconnecting, clanChatSubscribe) = (false, false);
        line.Open();
    }

    public void Disconnect()
    {
        line?.Close();
        (line, reconnecting, clanChatSubscribe) = (null, false, false);
    }

    public void OnLeaveClanMessage(long clanID) => Call("LeaveClanMessage", clanID);

    /// <summary>Tells everybody in the clan to look again. Without a line the player at least does so.</summary>
    public void OnClanMemberChange(long clanID)
    {
        if (!Call("ClanMemberChange", clanID)) MembersChanged?.Invoke();
    }

    /// <summary>Perhaps the player himself was let in or sent away.</summary>
    void OnMembersChanged()
    {
        GameClient.Instance?.RequestGetClanUserData();
        MembersChanged?.Invoke();
        if (member.Clan > 0) CatchUp();
    }

    public void OnShareSuccessfully()
    {
        if (!Call("ShareSuccessfully", member.Clan)) CatchUp();
    }

    /// <summary>The player has taken a gift: the others see how many are left.</summary>
    public void OnClaimChatReward(string chatId) => Call("ClaimReward", member.Clan, chatId);

    bool Call(string name, long clanID) => Call(name, clanID, GameClient.Instance?.AccessToken);

    /// <summary>What is called without a line is lost, but opens one.</summary>
    bool Call(string name, long clanID, string? last)
    {
        Follow();
        if (!ConnectionReady)
        {
            StartConnection();
            return false;
        }
        line!.Send(name, member.Player, clanID, last);
        return true;
    }

    /// <summary>Another player, or another clan: everything begins anew.</summary>
    void Follow()
    {
        var account = UserInfo.Current;
        var now = (account.GID, account.userClanData?.clanID ?? 0);
        if (now == member) return;
        var isOther = now.GID != member.Player;
        member = now;
        Forget();
        clanChatSubscribe = false;
        if (isOther) Disconnect();
        else if (member.Clan == 0) Delay.Real(this, Farewell, CheckConnection);
        else if (ConnectionReady) JoinClanMessage();
        else StartConnection();
    }

    void OnOpened()
    {
        (reconnecting, clanChatSubscribe) = (false, false);
        JoinClanMessage();
        // Whoever waits has just knocked, perhaps before there was a line.
        if (member.Clan == 0) foreach (var clan in UserInfo.Current.userClanData?.requestedClan ?? []) Call("ClanMemberChange", clan);
    }

    void JoinClanMessage()
    {
        var clan = member.Clan > 0 ? member.Clan : UserInfo.Current.userClanData?.requestedClan.FirstOrDefault() ?? 0;
        if (clan > 0 && !clanChatSubscribe) Call("JoinClanMessage", clan);
    }

    /// <summary>From here on everything comes by itself. What was said before is asked for.</summary>
    void OnJoined()
    {
        clanChatSubscribe = true;
        RepeatLost();
        CatchUp();
    }

    public void CatchUp()
    {
        if (GameClient.Instance is { IsConnected: true } client) client.RequestGetClanNextMessage(Own(readTo));
    }
}
