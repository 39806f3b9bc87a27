using System.Collections.Concurrent;

namespace WindingKeep.Server;

/// <summary>
/// The connection by which each player hears the chat. Only the latest one counts: calls on an older one were made before it broke, and the
/// game has repeated them since.
/// </summary>
sealed class Listeners
{
    const int MostWaiting = 10;

    readonly ConcurrentDictionary<long, string> lines = new();
    readonly Dictionary<long, DateTime> turns = [];
    readonly HashSet<(long Player, long Chat)> taken = [];

    public void Add(long gid, string line) => lines[gid] = line;

    public bool IsHeard(long gid, string line) => lines.TryGetValue(gid, out var latest) && latest == line;

    public void Remove(string line)
    {
        foreach (var entry in lines)
            if (entry.Value == line) lines.TryRemove(entry);
    }

    /// <summary>
    /// Returns how long the player has to wait before he may call all others again. Null when so many of his calls are waiting that another
    /// one would tell nothing new.
    /// </summary>
    public TimeSpan? TakeTurn(long gid, DateTime now, TimeSpan pause)
    {
        var next = turns.GetValueOrDefault(gid);
        // A time further ahead than anybody can wait was set while the clock was ahead.
        if (next < now || next > now + (MostWaiting + 1) * pause) next = now;
        if (next > now + MostWaiting * pause) return null;
        turns[gid] = next + pause;
        return next - now;
    }

    /// <summary>True when this gift of the player wasn't announced yet. Remembers no more than the gifts taken since the server began.</summary>
    public bool IsNews(long gid, long chat) => taken.Add((gid, chat));

    public List<string> Of(List<long> players)
    {
        var found = new List<string>();
        foreach (var player in players)
            if (lines.TryGetValue(player, out var line)) found.Add(line);
        return found;
    }
}
