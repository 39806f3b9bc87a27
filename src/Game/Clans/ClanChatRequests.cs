namespace WindingKeep.Clans;

/// <summary>The requests of the clan's chat. New messages also arrive through <see cref="ClanChatClient"/>.</summary>
public static class ClanChatRequests
{
    public static readonly Request<ShareQuaRequest, UserInfoResponse> Share = new("RequestShareQua");
    public static readonly Request<ChatDataRequest, ChatDataRespone> ClaimGift = new("RequestClaimChatReward");
    public static readonly Request<NextClanChatRequest, ClanChatRespone> Next = new("RequestGetClanNextMessage");
    public static readonly Request<GIDRequest, ClanChatRespone> All = new("RequestGetClanAllMessage");
}
