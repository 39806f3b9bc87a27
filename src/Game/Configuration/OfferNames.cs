namespace WindingKeep.Configuration;

public static class OfferNames
{
    /// <summary>The name of an offer: in the language, else the first one given, else by its text key.</summary>
    public static string GetName(this OfferStoreConfig offer, string language, string packageName) =>
        offer.Names is not { Count: > 0 } names ? Localization.Get($"Offer_{packageName}_name")
        : names.TryGetValue(language, out var name) ? name : names.GetAt(0).Value;
}
