namespace WindingKeep.Battle;

/// <summary>Which wave is played.</summary>
public sealed class WaveController : Component
{
    /// <summary>From 1.</summary>
    public int stageNum { get; set; } = 1;

    /// <summary>What the enemies of this wave have suffered, for whoever checks the result.</summary>
    public List<AddInforBot> botInfors { get; } = [];

    public AddInforBot? FindBotInfor(string codeName)
    {
        foreach (var infor in botInfors)
            if (infor.codeName == codeName) return infor;
        return null;
    }
}
