namespace WindingKeep.Tables;

public class HeroSkinConfig
{
    public string Hero = "";
    public string Name = "";
    /// <summary>For the skin's own tower while it is worn.</summary>
    public TowerAttribute? SpecAttr;
    /// <summary>For every tower while the skin is owned.</summary>
    public TowerAttribute? AllAttr;
    public long GemPurchase;
    public bool Hide;
}
