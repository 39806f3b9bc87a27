namespace WindingKeep.Clans;

public class ClanChatData
{
    public const int LongestText = 200;
    /// <summary>How many messages are kept for each clan. Older ones are dropped.</summary>
    public const int MostKept = 100;
    /// <summary>Prefix of messages that the server has written. The rest of the text is a <see cref="ServerMessageChat"/>.</summary>
    public const string News = "SrvMss_";

    public string ID = "";
    /// <summary>The author's player number; 0 for the server.</summary>
    public long GID;
    public long ClanID;
    public string? DisplayName;
    public string? Message;
    public DateTime CreatTime;
    public DateTime ModTime;
    public ChatRewardData? RewardData;

    public bool IsNews => Message?.StartsWith(News, StringComparison.Ordinal) == true;

    public bool CheckHaveReward() => RewardData is { Reward: not null } gift && gift.Claimed < gift.Attempt;

    /// <summary>The message's text. News is written in the game's language.</summary>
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

/// <summary>A gift in a message. Each member can claim it once, until it has been claimed "Attempt" times.</summary>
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
