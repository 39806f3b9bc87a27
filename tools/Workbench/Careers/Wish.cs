namespace WindingKeep.Workbench.Careers;

enum WishKind { Card, Talent, Mastery, Goods }

/// <summary>Something that a player could spend money on.</summary>
/// <param name="Gain">The share by which the deck gets stronger.</param>
/// <param name="Get">Asks the server for it.</param>
sealed record Wish(WishKind Kind, string Name, double Gain, TruResourceInfo Price, Action Get)
{
    /// <summary>What the runes and shards are worth that it takes beside gold, in gold.</summary>
    public double Extras { get; init; }
    public double PerCost => Gain / (Price.gemTieuHao + Price.goldTieuHao + Extras);
}
