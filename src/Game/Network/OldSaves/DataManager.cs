namespace WindingKeep.Network;

/// <summary>What a game without a server began with.</summary>
public static class DataManager
{
    public static readonly string[] baseTower = ["Crossbow", "Magic", "Bombard", "Blaze", "Hydra"];

    /// <summary>All settings of this device are gone then, with the way to a server of one's own.</summary>
    public static void ClearData() => World.Current.Settings.Clear();

    public static List<string> SplitList(string text) => [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)];
}
