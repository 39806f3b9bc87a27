namespace WindingKeep.Clans;

/// <summary>What a clan has said, and the gifts in it. New lines come by <see cref="ClanChatClient"/> as well.</summary>
public static class ClanChatRequests
{
    public static readonly Request<ShareQuaRequest, UserInfoResponse> Share = new("RequestShareQua");
    public static readonly Request<ChatDataRequest, ChatDataRespone> ClaimGift = new("RequestClaimChatReward");
    public static readonly Request<NextClanChatRequest, ClanChatRespone> Next = new("RequestGetClanNextMessage");
    public static readonly Request<GIDRequest, ClanChatRespone> All = new("RequestGetClanAllMessage");
}
