namespace WindingKeep.Account;

/// <summary>A deck.</summary>
public class DoiHinhData
{
    public string? ID;
    public long GID;
    public int deckId;
    public List<string> towerCodeNames = [];
}
