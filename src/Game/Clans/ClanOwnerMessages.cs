namespace WindingKeep.Clans;

/// <summary>A decision of the clan's leader about one player.</summary>
public abstract class ClanMemberRequest : GIDRequest
{
    public long clanID;
    public long userGid;
}

public class GetListUserApproveRequest : GIDRequest
{
    public long clanID;
}

/// <summary>The players who have asked to join.</summary>
public class GetListUserApproveRespone : UserInfoResponse
{
    public ClanData? clanData;
    public List<LeaderBoardTrophyData>? listPlayer;
}

public class ApproveRequest : ClanMemberRequest;

public class ApproveRespone : UserInfoResponse
{
    public ClanData? clanData;
    public List<LeaderBoardTrophyData>? listPlayer;
}

public class RejectRequest : ClanMemberRequest;

public class RejectRespone : UserInfoResponse
{
    public ClanData? clanData;
}

/// <summary>Makes the player the clan's leader.</summary>
public class TransferRequest : ClanMemberRequest;

public class TransferRespone : UserInfoResponse
{
    public ClanData? clanData;
}

public class KickRequest : ClanMemberRequest;

public class KickRespone : UserInfoResponse
{
    public ClanData? clanData;
    public List<LeaderBoardTrophyData>? listPlayer;
}
