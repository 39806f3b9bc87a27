namespace WindingKeep.Clans;

/// <summary>
/// The line to the clan's chat on the server. It is open only while the player has a clan or has asked to join one. All data belongs
/// to this player in this clan and is dropped when either changes.
/// </summary>
public sealed partial class ClanChatClient : SingletonMono<ClanChatClient>
{
    public const string Path = "/chat";
    /// <summary>Seconds for which the line stays open after the player has left a clan, so that the other members still hear of it.</summary>
    const float Farewell = 5;

    static readonly TimeSpan[] retries = [TimeSpan.Zero, TimeSpan.FromSeconds(5), TimeSpan.FromSeconds(10), TimeSpan.FromSeconds(20)];

    ServerLine? line;
    bool reconnecting;
    (long Player, long Clan) member;

    /// <summary>The clan's members may have changed.</summary>
    public event Action? MembersChanged;

    public bool ConnectionReady => line is { IsOpen: true };

    /// <summary>True when the server sends the clan's messages over the line.</summary>
    public bool clanChatSubscribe { get; private set; }

    static bool NeedsLine => UserInfo.Current is { GID: > 0, userClanData: { } clan } && (clan.clanID > 0 || clan.requestedClan is { Count: > 0 });

    protected override void OnFirstWake() => Object.Persistent = true;

    protected override void OnDestroy() => Disconnect();

    protected override void OnUpdate()
    {
        Follow();
        SendWaiting();
    }

    /// <summary>Opens the line if the player needs it, else closes it.</summary>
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

    /// <summary>Tells all members to load the clan again. Without a line only this game does so.</summary>
    public void OnClanMemberChange(long clanID)
    {
        if (!Call("ClanMemberChange", clanID)) MembersChanged?.Invoke();
    }

    /// <summary>Called when members have changed. This may also concern the player, who may have been accepted or removed.</summary>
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

    /// <summary>Tells the others that the player has claimed a gift, so that they see how many are left.</summary>
    public void OnClaimChatReward(string chatId) => Call("ClaimReward", member.Clan, chatId);

    bool Call(string name, long clanID) => Call(name, clanID, GameClient.Instance?.AccessToken);

    /// <summary>
    /// Calls the server over the line. Without a line the call is lost and false is returned, but the line is opened for the next one.
    /// </summary>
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

    /// <summary>Starts anew when another player has signed in or the player's clan has changed.</summary>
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
        // The player may have asked to join before the line was open, so the clans are told now.
        if (member.Clan == 0) foreach (var clan in UserInfo.Current.userClanData?.requestedClan ?? []) Call("ClanMemberChange", clan);
    }

    void JoinClanMessage()
    {
        var clan = member.Clan > 0 ? member.Clan : UserInfo.Current.userClanData?.requestedClan.FirstOrDefault() ?? 0;
        if (clan > 0 && !clanChatSubscribe) Call("JoinClanMessage", clan);
    }

    /// <summary>Called when the server starts to send the clan's messages. Earlier ones are requested.</summary>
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
