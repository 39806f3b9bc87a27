namespace WindingKeep.Account;

/// <summary>A deck of towers.</summary>
public class DoiHinhData
{
    public string? ID;
    public long GID;
    public int deckId;
    public List<string> towerCodeNames = [];
}
