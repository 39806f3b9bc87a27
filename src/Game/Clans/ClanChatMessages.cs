namespace WindingKeep.Clans;

/// <summary>Tells the clan about achievements. Some of them bring the members a gift.</summary>
public class ShareQuaRequest : GIDRequest
{
    public List<ServerMessageChat> serverMessageChats = [];
}

public class NextClanChatRequest : GIDRequest
{
    public DateTime lastTimeChat;
}

public class ClanChatRespone : UserInfoResponse
{
    public List<ClanChatData>? listChat;
}

/// <summary>Claims the gift of a message.</summary>
public class ChatDataRequest : GIDRequest
{
    public string chatID = "";
}

public class ChatDataRespone : UserInfoResponse
{
    public ClanChatData? clanChatData;
    public GeneralReward? reward;
}
