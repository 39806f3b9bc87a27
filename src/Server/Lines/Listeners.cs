using System.Collections.Concurrent;

namespace WindingKeep.Server;

/// <summary>
/// By which line each player hears. The latest one counts: what still comes by an older one is from before it broke, and has been said
/// again since.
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

    /// <summary>How long somebody has to wait until he may call all others again. None when so many of his calls wait that one more would tell nothing new.</summary>
    public TimeSpan? TakeTurn(long gid, DateTime now, TimeSpan pause)
    {
        var next = turns.GetValueOrDefault(gid);
        // Farther off than anybody waits it is from a clock that was ahead.
        if (next < now || next > now + (MostWaiting + 1) * pause) next = now;
        if (next > now + MostWaiting * pause) return null;
        turns[gid] = next + pause;
        return next - now;
    }

    /// <summary>Nobody has heard yet that this player has taken this gift. There are never more than were taken since the server began.</summary>
    public bool IsNews(long gid, long chat) => taken.Add((gid, chat));

    public List<string> Of(List<long> players)
    {
        var found = new List<string>();
        foreach (var player in players)
            if (lines.TryGetValue(player, out var line)) found.Add(line);
        return found;
    }
}
