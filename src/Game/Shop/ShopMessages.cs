namespace WindingKeep.Shop;

public class ShopRequest : GIDRequest
{
    public string Name = "";
    /// <summary>The number of a deal of today, or one of those in <see cref="ShopOffer"/>.</summary>
    public int dealId;
}

public class ShopResponse : UserInfoResponse
{
    public GeneralReward? generalReward;
    public int dealID;
}

/// <summary>Claims what the growth fund pays for a chapter, counted from 0.</summary>
public class RewardChapterGrowthRequest : GIDRequest
{
    public int chapter;
}

public class RewardChapterGrowthResponse : UserInfoResponse
{
    /// <summary>Gems.</summary>
    public long reward;
}

public class RequestGetBonusPvPTicket : GIDRequest
{
    /// <summary>"Gem", or "Ads" with the number of a video.</summary>
    public string Source = "";
    public string? AdToken;
}
