namespace WindingKeep.Account;

public class TalentData
{
    public long GID;
    public List<TalentInfo> talentInfos = [];
}

public class TalentInfo
{
    /// <summary>-1 if the talent hasn't been learned yet.</summary>
    public int currentLv;
    public string codeName = "";
}
