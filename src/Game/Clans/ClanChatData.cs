namespace WindingKeep.Clans;

/// <summary>A message of a clan's chat.</summary>
public class ClanChatData
{
    public const int LongestText = 200;
    /// <summary>Of the newest messages of a clan.</summary>
    public const int MostKept = 100;
    /// <summary>What begins like this was not written by anybody: the rest is a <see cref="ServerMessageChat"/>.</summary>
    public const string News = "SrvMss_";

    public string ID = "";
    /// <summary>0 for the server.</summary>
    public long GID;
    public long ClanID;
    public string? DisplayName;
    public string? Message;
    public DateTime CreatTime;
    public DateTime ModTime;
    public ChatRewardData? RewardData;

    public bool IsNews => Message?.StartsWith(News, StringComparison.Ordinal) == true;

    public bool CheckHaveReward() => RewardData is { Reward: not null } gift && gift.Claimed < gift.Attempt;

    /// <summary>News is told in the language of the game.</summary>
    public string GetText() => IsNews && ReadNews() is { } news
        ? Localization.Format(news.type.ToString(), news.str0, news.str1, news.str2, Localization.Get(news.str3), Localization.Get(news.str4), Localization.Get(news.str5))
        : Message ?? "";

    ServerMessageChat? ReadNews()
    {
        try
        {
            return Json.Read<ServerMessageChat>(Message![News.Length..]);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// <summary>A gift that each member may take once, as long as there is some.</summary>
public class ChatRewardData
{
    public const int UsualAttempts = 50;

    public GeneralReward? Reward;
    public int Attempt;
    public long[]? ListGIDClaimed;
    public int Claimed;

    public ChatRewardData() { }

    public ChatRewardData(GeneralReward reward) => (Reward, Attempt, ListGIDClaimed) = (reward, UsualAttempts, []);

    public bool IsClaimed(long gid) => ListGIDClaimed is not null && Array.IndexOf(ListGIDClaimed, gid) >= 0;
}
