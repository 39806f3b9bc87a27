namespace WindingKeep.Account;

/// <summary>A player's card of a tower.</summary>
public class TowerData
{
    public string? ID;
    public long GID;
    public string codeName = "";
    /// <summary>0 if the tower hasn't been found yet.</summary>
    public int towerCardLevel;
    public int currentTowerCards;
    public long currentTowerMasteryExp;
    public int masteryLeftLevel;
    public int masteryRightLevel;
    public int playCount;
    public string? skinName;
}
