namespace WindingKeep.Tables;

/// <summary>A battle put together by a designer. It needs no server and no account.</summary>
public class TestDataConfig
{
    public int chapter;
    public bool canDie;
    public List<AParam<int>> towers = [];
    public List<Param<int>> masteryLevelTowers = [];
    public float battleCritDamage;
    public float battleCritRate;
    public AllWaveInfor waves = new();
    public bool isHardMode;
    public List<HardMode> hardModes = [];
    public List<TalentInfo> talentInfos = [];
    public RockBuilder? rockBuilder;
    public int mapLeoThap;
    public string bossLeoThapName = "";
    public AllWaveInfor? leoThapWaves;
}
