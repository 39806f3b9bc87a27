namespace WindingKeep.Clans;

/// <summary>What the owner of a clan decides about one player.</summary>
public abstract class ClanMemberRequest : GIDRequest
{
    public long clanID;
    public long userGid;
}

public class GetListUserApproveRequest : GIDRequest
{
    public long clanID;
}

/// <summary>The players who asked to join.</summary>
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

/// <summary>The player becomes the owner.</summary>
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
