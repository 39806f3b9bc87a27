namespace WindingKeep.Tables;

/// <summary>The chapters of the campaign, by index, and the tutorial battle.</summary>
public class ChapterConfig
{
    public List<ChapterInfor?> _allChapterInfors = [];
    public ChapterInfor _tutorial = new();

    [JsonIgnore] public List<ChapterInfor?> allChapterInfors => _allChapterInfors;

    public ChapterInfor? Find(int chapter) => chapter >= 0 && chapter < _allChapterInfors.Count ? _allChapterInfors[chapter] : null;
}

public class ChapterInfor
{
    public string codeName = "";
    public AllWaveInfor allWaveInfor = new();
    public VisualChapterInfor visualChapterInfor;
    public float hpRatio;
    public string sprite = "";
    public bool unLockHardMode;
    /// <summary>The rules of each hard level, beginning with level 1.</summary>
    public ListHardMode[] listHardModes = [];
    /// <summary>The wave rewards of the normal mode, then those of each hard level.</summary>
    public RewardInMode[] rewardInMode = [];
    public GeneralReward[] rewardPlayChapter = [];

    public int WaveCount => allWaveInfor?.waveInfors.Count ?? 0;
}

/// <summary>The colours and pictures of a chapter's board.</summary>
public struct VisualChapterInfor
{
    public string lightColor;
    public string neuturalColr;
    public string darkColor;
    public string obstacleSprite;
    public string waterSprite;
    public string mapName;
}

public class RewardInMode
{
    public List<RewardDoneWave> rewardInWaves = [];
}

public class RewardDoneWave
{
    public int requireWave;
    public GeneralReward generalReward = new();
}
