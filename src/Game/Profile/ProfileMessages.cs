namespace WindingKeep.Profile;

/// <summary>Carries a player's flag, a clan's flag, or whether a clan is open to all, depending on the request.</summary>
public class ChangeAvatarRequest : GIDRequest
{
    public int id;
}

public class ChangeDisplayName : GIDRequest
{
    public string displayName = "";
}

public class UserProfileRequest : GIDRequest
{
    public long userGid;
}

public class UserProfileRespone : UserInfoResponse
{
    public LeaderBoardTrophyData? trophyData;
    public LeaderBoardCritData? critData;
    public UserClanData? clanUserData;
    public ClanData? clanData;
}

public class TopTrophyRespone : UserInfoResponse
{
    public List<LeaderBoardTrophyData>? topTrophy;
}

public class TopCritRespone : UserInfoResponse
{
    public List<LeaderBoardCritData>? topCrit;
}
