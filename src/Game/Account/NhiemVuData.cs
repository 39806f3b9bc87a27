namespace WindingKeep.Account;

public class NhiemVuData
{
    public string? ID;
    public long GID;
    public string Codename = "";
    public int Luot;
    public bool GetReward;
    public string? LastDayFinish;
}
