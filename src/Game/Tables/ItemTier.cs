namespace WindingKeep.Tables;

/// <summary>Which quality a reward is shown in; what is not listed is common.</summary>
public class ItemTier
{
    public Dictionary<string, string> itemTier = [];
}
