using System.Net;

namespace WindingKeep.Server;

/// <summary>
/// How many accounts were made from each address, so that nobody can fill the disk with them. A school that begins to play together
/// notices nothing of it, nor do those who share the address of a phone network.
/// </summary>
sealed class Newcomers
{
    /// <summary>So many may come at once, and from then on one in each pause.</summary>
    public const int AtOnce = 500;
    static readonly TimeSpan pause = TimeSpan.FromMinutes(1), longestMemory = AtOnce * pause;
    /// <summary>The half of an address of sixteen bytes that a provider gives to a household, which chooses the rest.</summary>
    const int HouseholdBytes = 8;

    /// <summary>When the latest account would have been made, had they always kept the pause.</summary>
    readonly Dictionary<IPAddress, TimeSpan> places = [];
    TimeSpan tidied;

    /// <summary>Whoever calls from this machine itself was passed on by something that doesn't say for whom.</summary>
    public bool Admit(IPAddress? from, TimeSpan now)
    {
        if (from is null || IPAddress.IsLoopback(from)) return true;
        Tidy(now);
        var (household, first) = (HouseholdOf(from), now - longestMemory);
        var place = (places.TryGetValue(household, out var last) && last > first ? last : first) + pause;
        if (place > now) return false;
        places[household] = place;
        return true;
    }

    void Tidy(TimeSpan now)
    {
        if (now - tidied < longestMemory) return;
        tidied = now;
        foreach (var (household, last) in places)
            if (last <= now - longestMemory) places.Remove(household);
    }

    static IPAddress HouseholdOf(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        var bytes = address.GetAddressBytes();
        if (bytes.Length > HouseholdBytes) bytes.AsSpan(HouseholdBytes).Clear();
        return new(bytes);
    }
}
