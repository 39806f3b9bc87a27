namespace WindingKeep.Tables;

public class ClanConfig
{
    public int CreatClanPrice;
    public int ClanMaxSize;
    public int MinActiveDay;
    public int MaxRequestQueue;
    public List<QuaShare> listQua = [];

    public GeneralReward? GetQuaByType(SrvMssType type) => listQua.Find(q => q.type == type)?.rewards;
}

/// <summary>A gift for the whole clan when a member achieves something.</summary>
public class QuaShare
{
    public SrvMssType type;
    public GeneralReward rewards = new();
}

/// <summary>What the server can announce in a clan's chat. Each name is also the key of its text.</summary>
public enum SrvMssType
{
    JoinSrvMss, LeaveSrvMss, ClanOwnerChangeSrvMss, BuyBattlePassSrvMss, GetLegendSrvMss, LevelUpLegendSrvMss, LevelUpEpicSrvMss,
    LevelUpRareSrvMss, LevelUpCommonSrvMss, UpgradeMasterySrvMss, GetSkinLegendSrvMss, Top1LeoThapSrvMss, Top2LeoThapSrvMss, Top3LeoThapSrvMss,
    WaveSrvMss,
}

public class ServerMessageChat
{
    public SrvMssType type;
    public string? str0;
    public string? str1;
    public string? str2;
    public string? str3;
    public string? str4;
    public string? str5;
}
