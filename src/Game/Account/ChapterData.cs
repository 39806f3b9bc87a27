namespace WindingKeep.Account;

/// <summary>A player's progress in one chapter.</summary>
public class ChapterData : IComparable<ChapterData>
{
    public string? ID;
    public long GID;
    public int chapterID;
    public int numPlays;
    public int failCount;
    public int highestWave;
    /// <summary>The normal mode first, then each hard level.</summary>
    public HardModeData[] hardModeDatas = [];

    public bool IsTaken(int chest, int level = 0) => hardModeDatas.ElementAtOrDefault(level)?.isTake.ElementAtOrDefault(chest) ?? false;

    public int CompareTo(ChapterData? other) => other is null ? 1 : chapterID.CompareTo(other.chapterID);
}

public class HardModeData
{
    /// <summary>The last wave survived, counted from 0. -1 if none was.</summary>
    public int highestWave;
    public List<bool> isTake = [];
}
