namespace WindingKeep.Tables;

public class HeroSkinConfig
{
    public string Hero = "";
    public string Name = "";
    /// <summary>Strengthens the skin's own tower while it wears the skin.</summary>
    public TowerAttribute? SpecAttr;
    /// <summary>Strengthens every tower while the player owns the skin.</summary>
    public TowerAttribute? AllAttr;
    public long GemPurchase;
    public bool Hide;
}
