namespace WindingKeep.Clans;

public class CreateClanRequest : GIDRequest
{
    public string clanName = "";
    public int avatar;
    public int recruitType;
}

public class CreateClanRespone : UserInfoResponse;

/// <summary>Looks for clans by name; without one any clans are listed.</summary>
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

/// <summary>The clan lists the player among its members, or among those who asked.</summary>
public class JoinClanRespone : UserInfoResponse
{
    public ClanData? clanData;
}

public class ChangeClanDesRequest : GIDRequest
{
    public string des = "";
}
