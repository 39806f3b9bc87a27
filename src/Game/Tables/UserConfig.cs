namespace WindingKeep.Tables;

/// <summary>The experience that each account level needs.</summary>
public class UserConfig
{
    public List<long> requireExpLevels = [];
}
