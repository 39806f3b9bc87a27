namespace WindingKeep.Tables;

/// <summary>
/// The flags that players and clans choose from, named by region. Accounts store a flag's number in this list, so new ones
/// must be added at the end.
/// </summary>
public static class Flags
{
    public static readonly IReadOnlyList<string> All =
    [
        "Keep", "AE", "AR", "AT", "BE", "BG", "BR", "CA", "CH", "CN", "DE", "DK", "EG", "ES", "FI", "FR", "GB", "GR", "HU", "ID",
        "IE", "IN", "IT", "JP", "KR", "MA", "NG", "NL", "NO", "PH", "PL", "PT", "RO", "RU", "SE", "TH", "TR", "UA", "US", "VN",
    ];

    public static bool IsOne(int place) => place >= 0 && place < All.Count;

    /// <summary>Returns the number of a region's flag, or 0 for a region without its own.</summary>
    public static int GetSpriteIdx(string region)
    {
        for (var i = 0; i < All.Count; i++)
            if (All[i] == region) return i;
        return 0;
    }
}
