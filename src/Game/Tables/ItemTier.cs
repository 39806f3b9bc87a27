namespace WindingKeep.Tables;

/// <summary>The quality in which each reward is shown. A reward that is not listed is common.</summary>
public class ItemTier
{
    public Dictionary<string, string> itemTier = [];
}
