namespace WindingKeep.Account;

/// <summary>Trophy road and duel tickets.</summary>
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
