namespace WindingKeep.Workbench.Careers;

enum WishKind { Card, Talent, Mastery, Goods }

/// <summary>Something a player could spend on.</summary>
/// <param name="Gain">By what share the deck gets stronger.</param>
/// <param name="Get">Asks the server for it.</param>
sealed record Wish(WishKind Kind, string Name, double Gain, TruResourceInfo Price, Action Get)
{
    /// <summary>Runes and shards that it takes beside gold, in gold.</summary>
    public double Extras { get; init; }
    public double PerCost => Gain / (Price.gemTieuHao + Price.goldTieuHao + Extras);
}
