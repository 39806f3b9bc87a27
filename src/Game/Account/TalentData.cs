namespace WindingKeep.Account;

public class TalentData
{
    public long GID;
    public List<TalentInfo> talentInfos = [];
}

public class TalentInfo
{
    /// <summary>-1 for a talent that was not learned yet.</summary>
    public int currentLv;
    public string codeName = "";
}
