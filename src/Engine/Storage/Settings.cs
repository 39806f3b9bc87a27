using System.Globalization;

namespace WindingKeep.Engine;

/// <summary>Small values that outlast the program, by case-sensitive key. Without a file they live as long as the world.</summary>
public class Settings
{
    readonly Dictionary<string, string> values = new(StringComparer.Ordinal);

    public bool Has(string key) => values.ContainsKey(key);

    public string GetString(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);

    public int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public void Set(string key, string value) => values[key] = value;

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key) => values.Remove(key);

    public virtual void Save() { }
}
