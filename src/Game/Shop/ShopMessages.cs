namespace WindingKeep.Shop;

public class ShopRequest : GIDRequest
{
    public string Name = "";
    /// <summary>The number of one of today's deals, or a constant of <see cref="ShopOffer"/>.</summary>
    public int dealId;
}

public class ShopResponse : UserInfoResponse
{
    public GeneralReward? generalReward;
    public int dealID;
}

/// <summary>Claims the growth fund's reward for a chapter, counted from 0.</summary>
public class RewardChapterGrowthRequest : GIDRequest
{
    public int chapter;
}

public class RewardChapterGrowthResponse : UserInfoResponse
{
    /// <summary>The number of gems.</summary>
    public long reward;
}

public class RequestGetBonusPvPTicket : GIDRequest
{
    /// <summary>"Gem" or "Ads". With "Ads" the AdToken identifies the video.</summary>
    public string Source = "";
    public string? AdToken;
}
