/*
 * Keeps the player's ad value and a separate ad count for each ad type in the shared data pool.
 */
namespace WindingKeep.Services;

public static partial class KPlayerInfoRepo
{
    public static class Ad
    {
        public static double? AdLtv
        {
            get => Pool.GetOrDefault<double?>("Analytic_SDK_Data_Ad_Ltv");
            set => Pool.Save("Analytic_SDK_Data_Ad_Ltv", value);
        }

        /// <summary>
        /// The type's text is part of the key, so renaming a type starts its count again at 0.
        /// </summary>
        static string KeyOf(AdType type) => $"Analytic_SDK_Data_{type}_Ad_Count";

        public static int AdCountOf(AdType type) => Pool.GetOrDefault<int>(KeyOf(type));

        public static void SetAdCountOf(AdType type, int value) => Pool.Save(KeyOf(type), value);

        public static int IncrementAdCount(AdType type) => (int)Pool.Add(KeyOf(type), 1);
    }
}
