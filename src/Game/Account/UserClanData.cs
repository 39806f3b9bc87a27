namespace WindingKeep.Account;

public class UserClanData
{
    public long GID;
    /// <summary>0 if the player is in no clan.</summary>
    public long clanID;
    public DateTime joinTime;
    public DateTime blockJoin;
    public List<long> requestedClan = [];
}
