namespace WindingKeep.Tables;

/// <summary>The trophy road: names, requirements and rewards of its steps.</summary>
public class TrophyConfig
{
    /// <summary>A step without a name belongs to the nearest named one below it.</summary>
    public string[] listRankName = [];
    public int[] listTrophyRequire = [];
    public GeneralReward[] listReward = [];

    /// <summary>Returns the first step that these trophies don't go beyond, or the number of steps when they go beyond all.</summary>
    public int GetRankIdxFromTrophy(int trophy)
    {
        var index = Array.FindIndex(listTrophyRequire, required => required >= trophy);
        return index < 0 ? listTrophyRequire.Length : index;
    }

    public string GetRankNameFromTrophy(int trophy)
    {
        for (var i = Math.Min(GetRankIdxFromTrophy(trophy), listTrophyRequire.Length - 1); i >= 0; i--)
            if (!string.IsNullOrEmpty(listRankName[i]) && trophy >= listTrophyRequire[i]) return listRankName[i];
        return "";
    }

    public int GetIndexMocRankTruongThanh() => GetRankIdxFromTrophy(ConfigManager.pvpConfig.MocRankTruongThanh);
}

public class RewardEndSeasonConfig
{
    public List<EndSeasonReward> listEndSeasonRewards = [];

    /// <summary>Returns the last band that is reached, or the number of bands when all are.</summary>
    public static int FindEndSeasonRewardIndex(List<EndSeasonReward> bands, int trophy) =>
        bands.TrueForAll(b => trophy >= b.trophyRequire) ? bands.Count : Math.Max(0, bands.FindLastIndex(b => trophy >= b.trophyRequire));

    public static GeneralReward? FindEndSeasonReward(List<EndSeasonReward> bands, int trophy) => bands.FindLast(b => trophy >= b.trophyRequire)?.rewards;
}

public class EndSeasonReward
{
    public string name = "";
    public int trophyRequire;
    public GeneralReward rewards = new();
}
