using System.Diagnostics.CodeAnalysis;

namespace WindingKeep.Services;

/// <summary>
/// What the services remember, by key, in one small file that is always complete. The values are plain data: numbers, texts,
/// lists. Any thread may use it, and a method that reads and changes a value is one step.
/// </summary>
public sealed class KDataPool
{
    static readonly WorldLocal<KDataPool> pools = new(static () => new KDataPool(PublisherEntrance.Current.Folder));

    static readonly string dataFile = Path.Combine("Sdk", "Data");

    readonly KFile? file;
    readonly Task<KConcurrentDict<string, Lazy<string>>> loading;
    Task writing = Task.CompletedTask;
    volatile bool isChanged;

    KDataPool(string? folder)
    {
        file = folder is null ? null : new KFile(folder, dataFile);
        loading = Task.Run(Load);
    }

    public static KDataPool Instance => pools.Value;

    public bool IsLoaded => loading.IsCompleted;

    KConcurrentDict<string, Lazy<string>> Cache => loading.GetAwaiter().GetResult();

    /// <summary>Reads and writes a value of every kind in advance, because the first of each kind is slow. Runs outside the game's thread.</summary>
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

    KConcurrentDict<string, Lazy<string>> Load()
    {
        Practise();
        return new((Parse(file?.Load(static text => Parse(text) is not null)) ?? []).Where(static entry => entry.Value is not null)
            .Select(static entry => KeyValuePair.Create(entry.Key, new Lazy<string>(entry.Value!))));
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

    public void Delete(string key) => Note(Cache.Remove(key));

    /// <summary>Only ever sets the mark, because another thread may have noted a change meanwhile.</summary>
    void Note(bool change)
    {
        if (change) isChanged = true;
    }

    public void Save<T>(string key, T value) => Save(key, TextOf(value));

    /// <summary>For long texts: the text is made only when the file is written, outside the game's thread.</summary>
    internal void Save(string key, Lazy<string> text)
    {
        Cache[key] = text;
        isChanged = true;
    }

    static Lazy<string> TextOf<T>(T value)
    {
        var text = Json.Write(value);
        return new Lazy<string>(text);
    }

    /// <summary>A value that can't be read any more counts as absent.</summary>
    public T? GetOrDefault<T>(string key, T? otherwise = default) => Cache.TryGetValue(key, out var text) && TryRead<T>(text.Value, out var value) ? value : otherwise;

    public T GetOrSet<T>(string key, T valueIfNotExist)
    {
        if (Cache.TryGetValue(key, out var text) && TryRead<T>(text.Value, out var known)) return known;
        var value = valueIfNotExist;
        Change(key, now =>
        {
            if (!TryRead<T>(now?.Value ?? "", out var other)) return TextOf(valueIfNotExist);
            value = other;
            return now;
        });
        return value;
    }

    /// <summary>
    /// Replaces a value by the result of the function, or deletes it when that is null. The function gets whether there is a
    /// value, and which.
    /// </summary>
    public T? Compute<T>(string key, Func<bool, T?, T?> function)
    {
        var next = default(T);
        Change(key, text =>
        {
            TryRead<T>(text?.Value ?? "", out var value);
            next = function(text is not null, value);
            return next is null ? null : TextOf(next);
        });
        return next;
    }

    /// <summary>Returns whether the value was absent, and the value that is there now.</summary>
    public (bool, T?) ComputeIfAbsent<T>(string key, Func<T> producer)
    {
        var (wasAbsent, text) = Cache.ComputeIfAbsent(key, () => TextOf(producer()));
        Note(wasAbsent);
        TryRead<T>(text!.Value, out var value);
        return (wasAbsent, value);
    }

    public void ComputeIfPresent<T>(string key, Func<T?, T?> function) => Note(Cache.ComputeIfPresent(key, text =>
    {
        TryRead<T>(text.Value, out var value);
        return function(value) is { } next ? TextOf(next) : null;
    }).Item1);

    public void ComputeIfPresent<T>(string key, Action<T?> action) => Cache.ComputeIfPresent(key, text =>
    {
        TryRead<T>(text.Value, out var value);
        action(value);
    });

    /// <summary>Adds to a counter and returns its new value.</summary>
    public long Add(string key, long amount) => Compute<long>(key, (_, sum) => sum + amount);

    void Change(string key, Func<Lazy<string>?, Lazy<string>?> next)
    {
        Cache.Compute(key, (_, text) => next(text));
        isChanged = true;
    }

    /// <summary>
    /// Writes the file if anything has changed. Does nothing while it is still being written: the next call takes the change
    /// along.
    /// </summary>
    public void SaveChanges()
    {
        if (isChanged && writing.IsCompleted) SaveData();
    }

    public void SaveData()
    {
        isChanged = false;
        if (file is null) return;
        var entries = Cache.ToArray();
        writing = writing.ContinueWith(_ => file.Save(Json.Write(entries.ToDictionary(static entry => entry.Key, static entry => entry.Value.Value))), TaskScheduler.Default);
    }

    /// <summary>Writes what has changed and waits until it is on the disk.</summary>
    public void Flush()
    {
        if (isChanged) SaveData();
        writing.Wait();
    }
}
