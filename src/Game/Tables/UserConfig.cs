namespace WindingKeep.Tables;

/// <summary>Experience that each account level asks for.</summary>
public class UserConfig
{
    public List<long> requireExpLevels = [];
}
