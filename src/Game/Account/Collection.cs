namespace WindingKeep.Account;

/// <summary>A player's card of a tower.</summary>
public class TowerData
{
    public string? ID;
    public long GID;
    public string codeName = "";
    /// <summary>0 for a tower that was not found yet.</summary>
    public int towerCardLevel;
    public int currentTowerCards;
    public long currentTowerMasteryExp;
    public int masteryLeftLevel;
    public int masteryRightLevel;
    public int playCount;
    public string? skinName;
}

/// <summary>A deck.</summary>
public class DoiHinhData
{
    public string? ID;
    public long GID;
    public int deckId;
    public List<string> towerCodeNames = [];
}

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

public class HeroSkin
{
    public string? Id;
    public long GID;
    public string Name = "";
    public bool Equipped;
    public int GetOwnned;
    public long GemPurchase;
}

/// <summary>An item of the bag: event money, tickets.</summary>
public class VPTT
{
    public string? Id;
    public long GID;
    public string Name = "";
    public long Quantity;
}
