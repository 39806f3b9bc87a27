using System.Collections.Concurrent;

namespace WindingKeep.Server;

/// <summary>
/// By which line each player hears. The latest one counts: what still comes by an older one is from before it broke, and has been said
/// again since.
/// </summary>
sealed class Listeners
{
    readonly ConcurrentDictionary<long, string> lines = new();

    public void Add(long gid, string line) => lines[gid] = line;

    public bool IsHeard(long gid, string line) => lines.TryGetValue(gid, out var latest) && latest == line;

    public void Remove(string line)
    {
        foreach (var entry in lines)
            if (entry.Value == line) lines.TryRemove(entry);
    }

    public List<string> Of(List<long> players)
    {
        var found = new List<string>();
        foreach (var player in players)
            if (lines.TryGetValue(player, out var line)) found.Add(line);
        return found;
    }
}
