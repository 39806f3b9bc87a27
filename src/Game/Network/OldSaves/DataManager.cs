namespace WindingKeep.Network;

/// <summary>What remains of games that were played without a server: the towers they began with, and helpers.</summary>
public static class DataManager
{
    public static readonly string[] baseTower = ["Crossbow", "Magic", "Bombard", "Blaze", "Hydra"];

    /// <summary>Deletes all settings of this device, including the address of the player's own server.</summary>
    public static void ClearData() => World.Current.Settings.Clear();

    public static List<string> SplitList(string text) => [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)];
}
