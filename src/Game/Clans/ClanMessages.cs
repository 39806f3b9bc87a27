namespace WindingKeep.Clans;

public class CreateClanRequest : GIDRequest
{
    public string clanName = "";
    public int avatar;
    public int recruitType;
}

public class CreateClanRespone : UserInfoResponse;

/// <summary>Searches clans by name. An empty name lists random clans.</summary>
public class GetListClanRequest : GIDRequest
{
    public string name = "";
}

public class GetListClanRespone : UserInfoResponse
{
    public List<ClanData>? listClan;
    public bool clanNotFound;
}

public class GeClanInfoRequest : GIDRequest
{
    public long clanID;
}

public class GetClanInfoRespone : UserInfoResponse
{
    public ClanData? clanData;
    public List<LeaderBoardTrophyData>? listPlayer;
}

public class JoinClanRequest : GIDRequest
{
    public long clanID;
}

/// <summary>Holds the clan after the request. The player is now a member or, in a private clan, among those who have asked.</summary>
public class JoinClanRespone : UserInfoResponse
{
    public ClanData? clanData;
}

public class ChangeClanDesRequest : GIDRequest
{
    public string des = "";
}
