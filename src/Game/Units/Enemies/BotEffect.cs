namespace WindingKeep.Units;

/// <summary>The marks that an enemy wears. Whoever draws it reads them.</summary>
public sealed class BotEffect : Component
{
    public const int None = -1;

    /// <summary>0 to 2 by strength.</summary>
    public int SlowTier { get; private set; } = None;
    public int WeakenTier { get; private set; } = None;
    public bool IsStunned { get; set; }
    public bool IsPoisoned { get; set; }
    public bool IsInWater { get; set; }
    public int ShieldPoints { get; set; }

    public void ShowSlowEffect(float percent) => SlowTier = Tier(percent);
    public void ShowTruDefEffect(float percent) => WeakenTier = Tier(percent);

    static int Tier(float percent) => percent switch { <= 0 => None, <= 15 => 0, <= 30 => 1, _ => 2 };

    public void HideAll()
    {
        (SlowTier, WeakenTier, ShieldPoints) = (None, None, 0);
        (IsStunned, IsPoisoned, IsInWater) = (false, false, false);
    }
}
