/*
 * Plain data in three layers: the talents, and for each its list of entries with gold, value and
 * count.
 */
namespace WindingKeep.Tables;

public class TalentConfig
{
    public List<TalentConfigInfo> talents = [];
}

public class TalentConfigInfo
{
    public string codeName = "";
    public string talentName = "";
    public List<TalentLvInfo> talentLvInfos = [];
}

public class TalentLvInfo
{
    public long goldUnlock;
    public float stats;
    public int count;
}
