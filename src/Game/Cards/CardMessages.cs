namespace WindingKeep.Cards;

public class UpgradeTowerRequest : GIDRequest
{
    public string towerCodeName = "";
}

public class ChangeTowerInDeckRequest : GIDRequest
{
    public int deckId;
    /// <summary>The deck's towers in the order of their places.</summary>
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

/// <summary>Asks for a step of a mastery branch. The server uses only the step's branch and id.</summary>
public class UpgradeMasteryRequest : GIDRequest
{
    public string codeName = "";
    public MasteryAttribute? masteryAttribute;
}

/// <summary>Puts a skin on a tower. An empty name takes the current skin off.</summary>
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
