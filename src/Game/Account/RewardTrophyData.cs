namespace WindingKeep.Account;

/// <summary>A player's progress on the trophy road, and the tickets for duels.</summary>
public class RewardTrophyData
{
    public long GID;
    public List<int> listClaimed = [];
    public List<int> listRankTruongThanhClaimed = [];
    public string? lastPVPBattle;
    public int turnBonusTicket;
    public DateTime lastTimeTicketCooldown;
    public TowerPack[] towerPacks = [];
    public int choosenPack;
}
