namespace WindingKeep.Battle;

/// <summary>Which wave is played.</summary>
public sealed class WaveController : Component
{
    /// <summary>From 1.</summary>
    public int stageNum { get; set; } = 1;
}
