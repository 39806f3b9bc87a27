/*
 * Keeps a dictionary of named values under one key of the data pool. Adding and removing go
 * through Change, which alters the stored dictionary, while the setter replaces it whole.
 */
namespace WindingKeep.Services;

public static partial class KPlayerInfoRepo
{
    /// <summary>Further properties of the player, by name, which help the publisher to choose variants.</summary>
    public static class SelfDefine
    {
        const string Key = "Analytic_SDK_Data_Self_Define_Properties";

        public static Dictionary<string, object?> Properties
        {
            // With nothing stored this is a new dictionary that the pool doesn't hold, so adding
            // to it saves nothing.
            get => Pool.GetOrDefault<Dictionary<string, object?>>(Key) ?? [];
            set => Pool.Save(Key, value);
        }

        public static void AddProperty(string name, object? value) => AddProperties(new() { [name] = value });

        public static void AddProperties(Dictionary<string, object?> properties) => Change(known =>
        {
            // A name that is already known gets the new value; other names stay.
            foreach (var (name, value) in properties) known[name] = value;
        });

        public static void RemoveProperty(string name) => RemoveProperties([name]);

        public static void RemoveProperties(IEnumerable<string> names) => Change(known =>
        {
            foreach (var name in names) known.Remove(name);
        });

        public static void Clear() => Pool.Delete(Key);

        static void Change(Action<Dictionary<string, object?>> change) => Pool.Compute<Dictionary<string, object?>>(Key, (_, known) =>
        {
            change(known ??= []);
            return known;
        });
    }
}
