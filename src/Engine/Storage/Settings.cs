using System.Globalization;

namespace WindingKeep.Engine;

/// <summary>Small values that are kept when the program ends, by case-sensitive key. Without a file they last as long as the world.</summary>
public sealed class Settings
{
    readonly SafeFile? file;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    Task writing = Task.CompletedTask;
    bool changed;

    public Settings() { }

    public Settings(string path)
    {
        file = new SafeFile(path);
        foreach (var line in (file.Read(SettingsText.IsWhole) ?? "").Split('\n'))
            if (SettingsText.Parse(line) is var (key, value)) values[key] = value;
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetString(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);

    public int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value) return;
        values[key] = value;
        changed = true;
    }

    public void Set(string key, int value) => Set(key, value.ToString());

    public void Set(string key, float value) => Set(key, value.ToString("R"));

    public void Delete(string key) => changed |= values.Remove(key);

    public void Clear()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Starts writing what has changed. The world calls this after every frame, so that a killed program loses next to nothing.</summary>
    public void Save()
    {
        if (!changed) return;
        changed = false;
        if (file is not null) Write(file, SettingsText.Write(values));
    }

    void Write(SafeFile to, string text) => writing = writing.ContinueWith(_ =>
    {
        try
        {
            to.Write(text);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The settings cannot be saved: {failure.Message}");
        }
    }, TaskScheduler.Default);

    /// <summary>Saves and waits until everything is on the disk.</summary>
    public void Flush()
    {
        Save();
        writing.Wait();
    }
}
