using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace WindingKeep.Services;

/// <summary>What the services remember, by key, in one small file that is always whole. Everything in it is plain data: numbers, texts, lists.</summary>
public sealed class KDataPool
{
    static readonly WorldLocal<KDataPool> pools = new(static () => new KDataPool(PublisherEntrance.Current.Folder));

    readonly SafeFile? file;
    readonly Task<Dictionary<string, Lazy<string>>> loading;
    Task writing = Task.CompletedTask;
    bool isChanged;

    KDataPool(string? folder)
    {
        file = folder is null ? null : new SafeFile(Path.Combine(folder, "data", "Sdk", "Data.txt"));
        loading = Task.Run(Load);
    }

    public static KDataPool Instance => pools.Value;

    public bool IsLoaded => loading.IsCompleted;

    Dictionary<string, Lazy<string>> Cache => loading.GetAwaiter().GetResult();

    /// <summary>The first value of every kind takes its time to read or write; here nobody waits for it.</summary>
    static void Practise()
    {
        Copy(0);
        Copy(0L);
        Copy("");
        Copy<int?>(0);
        Copy<double?>(0);
        Copy<string[]>([]);
        Copy(new Dictionary<string, InAppData>());

        static void Copy<T>(T value) => TryRead<T>(Json.Write(value), out _);
    }

    Dictionary<string, Lazy<string>> Load()
    {
        Practise();
        try
        {
            return (Parse(file?.Read(static text => Parse(text) is not null)) ?? []).Where(static entry => entry.Value is not null)
                .ToDictionary(static entry => entry.Key, static entry => new Lazy<string>(entry.Value!));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    static Dictionary<string, string?>? Parse(string? text) => TryRead<Dictionary<string, string?>>(text ?? "", out var entries) ? entries : null;

    static bool TryRead<T>(string text, [NotNullWhen(true)] out T? value)
    {
        value = default;
        try
        {
            return text.Length > 0 && (value = Json.Read<T>(text)) is not null;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public bool HasKey(string key) => Cache.ContainsKey(key);

    public void Delete(string key) => isChanged |= Cache.Remove(key);

    public void Save<T>(string key, T value)
    {
        var text = Json.Write(value);
        Save(key, new Lazy<string>(text));
    }

    /// <summary>For what is long: it is written only when the file is, beside the game.</summary>
    internal void Save(string key, Lazy<string> text)
    {
        Cache[key] = text;
        isChanged = true;
    }

    /// <summary>What can't be read any more is as good as absent.</summary>
    public T? GetOrDefault<T>(string key, T? otherwise = default) => Cache.TryGetValue(key, out var text) && TryRead<T>(text.Value, out var value) ? value : otherwise;

    public T GetOrSet<T>(string key, T valueIfNotExist)
    {
        if (Cache.TryGetValue(key, out var text) && TryRead<T>(text.Value, out var value)) return value;
        Save(key, valueIfNotExist);
        return valueIfNotExist;
    }

    /// <summary>Counts on, and answers the new value.</summary>
    public long Add(string key, long amount)
    {
        var sum = GetOrDefault<long>(key) + amount;
        Save(key, sum);
        return sum;
    }

    /// <summary>One after the other; whatever changes meanwhile goes with the next.</summary>
    public void SaveChanges()
    {
        if (isChanged && writing.IsCompleted) SaveData();
    }

    public void SaveData()
    {
        isChanged = false;
        if (file is null) return;
        var entries = Cache.ToArray();
        writing = writing.ContinueWith(_ => Write(entries), TaskScheduler.Default);
    }

    /// <summary>Waits until the disk has everything.</summary>
    public void Flush()
    {
        if (isChanged) SaveData();
        writing.Wait();
    }

    void Write(KeyValuePair<string, Lazy<string>>[] entries)
    {
        try
        {
            file!.Write(Json.Write(entries.ToDictionary(static entry => entry.Key, static entry => entry.Value.Value)));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"What the services know cannot be saved: {failure.Message}");
        }
    }
}
