using System.Net;

namespace WindingKeep.Server;

/// <summary>
/// Limits how many accounts can be made from one address, so that nobody can fill the disk with them. The limit is high enough for a school
/// that begins to play together, and for the many who share the address of a phone network.
/// </summary>
sealed class Newcomers
{
    /// <summary>Accounts that an address can make at once. After that it can make one in each pause.</summary>
    public const int AtOnce = 500;
    static readonly TimeSpan pause = TimeSpan.FromMinutes(1), longestMemory = AtOnce * pause;
    /// <summary>The first half of an IPv6 address, which a provider assigns to a household. The household chooses the rest itself.</summary>
    const int HouseholdBytes = 8;

    /// <summary>When the latest account of each household would have been made had it always kept the pause.</summary>
    readonly Dictionary<IPAddress, TimeSpan> places = [];
    TimeSpan tidied;

    /// <summary>
    /// Returns whether this address may make another account. Calls from this machine are always allowed: they come from a proxy that
    /// doesn't say for whom it calls.
    /// </summary>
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
