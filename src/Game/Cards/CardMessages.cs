namespace WindingKeep.Cards;

public class UpgradeTowerRequest : GIDRequest
{
    public string towerCodeName = "";
}

public class ChangeTowerInDeckRequest : GIDRequest
{
    public int deckId;
    /// <summary>The towers of the deck in the order of their places.</summary>
    public string[] towerCodeName = [];
}

public class ConvertLegendaryShardRequest : GIDRequest
{
    public string towerCodeName = "";
    public int count;
}

public class ConvertLegendaryShardResponse : UserInfoResponse
{
    public GeneralReward? reward;
}

/// <summary>Carries the whole step; the server goes by its place alone.</summary>
public class UpgradeMasteryRequest : GIDRequest
{
    public string codeName = "";
    public MasteryAttribute? masteryAttribute;
}

/// <summary>Without a skin the tower takes its own off.</summary>
public class EquipTowerSkinRequest : GIDRequest
{
    public string towerCodeName = "";
    public string skin = "";
}

public class BuyTowerSkinRequest : GIDRequest
{
    public string skin = "";
}

public class TalentInfoRequest : GIDRequest
{
    public TalentInfo? talentInfo;
}

public class TalentInfoResponse : UserInfoResponse
{
    public string? responseText;
    public TalentInfo? talentInfo;
}
