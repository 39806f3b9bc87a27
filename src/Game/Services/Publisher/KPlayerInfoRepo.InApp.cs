/*
 * Sums up the player's purchases per currency in the data pool and remembers when the first one
 * happened. Update changes the currency's entry, then a separate count over all currencies, which
 * decides whether this was the first purchase; the properties only read what it stored.
 */
namespace WindingKeep.Services;

/// <summary>The sum of all purchases in one currency.</summary>
public sealed class InAppData
{
    public int count;
    public string isoCurrencyCode = "unknown";
    public decimal max;
    public decimal total;
}

public static partial class KPlayerInfoRepo
{
    public static class InApp
    {
        const string Totals = "Analytic_SDK_Data_In_App_Ltv", Count = "Analytic_SDK_Data_In_App_Count",
            Level = "Analytic_SDK_Data_First_In_App_Lv", Day = "Analytic_SDK_Data_First_In_App_Day";

        public static int InAppCount => Pool.GetOrDefault<int>(Count);
        public static int? FirstInAppLv => Pool.GetOrDefault<int?>(Level);
        public static string? FirstInAppDateStr => Pool.GetOrDefault<string>(Day);

        /// <summary>The purchases in the currency that was used most often.</summary>
        public static InAppData InAppLtv => (Pool.GetOrDefault<Dictionary<string, InAppData>>(Totals) ?? []).Values.MaxBy(static data => data.count) ?? new InAppData();

        /// <summary>Counts a purchase. For the first one, also remembers the day and the player's level.</summary>
        public static void Update(decimal amount, string isoCurrencyCode)
        {
            Pool.Compute<Dictionary<string, InAppData>>(Totals, (_, totals) =>
            {
                totals ??= [];
                // A currency's first purchase creates its entry; purchases of 5 and then 3 leave
                // total 8, max 5 and count 2.
                if (!totals.TryGetValue(isoCurrencyCode, out var data)) totals[isoCurrencyCode] = data = new InAppData { isoCurrencyCode = isoCurrencyCode };
                (data.total, data.max, data.count) = (data.total + amount, Math.Max(data.max, amount), data.count + 1);
                return totals;
            });
            // Add returns the new count, so only the first purchase gets 1 and goes on to store
            // level and day; later ones leave them alone.
            if (Pool.Add(Count, 1) > 1) return;
            Pool.Save(Level, MaxPassedLevel);
            Pool.Save(Day, KTime.DateToString(World.Current.UtcNow));
        }
    }
}
