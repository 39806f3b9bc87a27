namespace WindingKeep.Tables;

public class AllWaveInfor
{
    public float hpRatio;
    public List<WaveInfor> waveInfors = [];

    public static AllWaveInfor Clone(AllWaveInfor source) =>
        new() { hpRatio = source.hpRatio, waveInfors = source.waveInfors.ConvertAll(w => new WaveInfor(w, 0)) };
}

/// <summary>The enemies of one wave and the coins for surviving it.</summary>
public class WaveInfor
{
    public int stageNum;
    /// <summary>Copies with room for more groups have empty places at the end.</summary>
    public BotGateInfor?[]? botGateInfors;
    public int gold;

    public WaveInfor() { }

    /// <summary>Copies a wave and leaves room for more groups.</summary>
    public WaveInfor(WaveInfor source, int extendListBotGate)
    {
        (stageNum, gold) = (source.stageNum, source.gold);
        botGateInfors = new BotGateInfor?[(source.botGateInfors?.Length ?? 0) + extendListBotGate];
        for (var i = 0; i < source.botGateInfors?.Length; i++) botGateInfors[i] = source.botGateInfors[i]?.Clone();
    }

    public WaveInfor(BotGateInfor[] groups) => botGateInfors = Array.ConvertAll(groups, g => g?.Clone());

    /// <summary>The groups without the empty places.</summary>
    [JsonIgnore] public IEnumerable<BotGateInfor> Groups => (botGateInfors ?? []).OfType<BotGateInfor>();

    public bool CheckHasWaveStartFromGate(BLOCKTYPE gate)
    {
        foreach (var group in botGateInfors ?? [])
            if (group is not null && group.type == gate) return true;
        return false;
    }

    /// <summary>Seconds from the first enemy to the last one, at the least.</summary>
    [JsonIgnore] public float Length => Groups.Select(static group => (group.num - 1) * group.delayBetweenBot).DefaultIfEmpty().Max();

    [JsonIgnore] public bool HasBoss => Groups.Any(static group => ConfigManager.botConfigs.IsBoss(group.codeName));

    public bool HasBossFrom(BLOCKTYPE gate) => Groups.Any(group => group.type == gate && ConfigManager.botConfigs.IsBoss(group.codeName));

    public BotGateInfor? FindBotGateByCodeName(string? codeName) => Groups.FirstOrDefault(g => g.codeName == codeName);
}

public enum BotSpecialType { Hp, Speed }

/// <summary>A group of equal enemies that walk out of one gate.</summary>
public class BotGateInfor
{
    string? name;

    /// <summary>Null means the ordinary enemy.</summary>
    public string? codeName
    {
        get => name;
        set => name = string.IsNullOrEmpty(value) ? null : value;
    }

    public BLOCKTYPE type;
    public int num;
    public float maxhp;
    public float speed;
    public float delayBetweenBot;
    public float ratio;
    public float specialBotPer;
    public BotSpecialType specialType;
    public float addNum;
    public float mulNum;

    public BotGateInfor() { }

    public BotGateInfor(string? codeName, BLOCKTYPE gate, int num, float maxhp, float speed, float delayBetweenBot, float ratio, float specialBotPer, float addNum, float mulNum)
    {
        this.codeName = codeName;
        (type, this.num, this.maxhp, this.speed, this.delayBetweenBot) = (gate, num, maxhp, speed, delayBetweenBot);
        (this.ratio, this.specialBotPer, this.addNum, this.mulNum) = (ratio, specialBotPer, addNum, mulNum);
    }

    /// <summary>
    /// Returns a copy whose special enemies are strong ones. An event that wants fast ones has to set
    /// <see cref="specialType"/> afterwards.
    /// </summary>
    public BotGateInfor Clone() => new(codeName, type, num, maxhp, speed, delayBetweenBot, ratio, specialBotPer, addNum, mulNum);
}
