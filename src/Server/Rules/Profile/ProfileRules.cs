using System.Text.RegularExpressions;

namespace WindingKeep.Server;

/// <summary>Names and flags, and what a player may see of another one.</summary>
static partial class ProfileRules
{
    public static UserInfoResponse ChangeName(Visit visit, ChangeDisplayName request)
    {
        var name = Letters(request.displayName ?? "");
        if (!ConfigManager.VerifyInputName(name)) return Refusal.Of<UserInfoResponse>("MessRuleInputName");
        visit.Wallet.displayName = visit.Account.pvpTrophy!.Name = name;
        return new();
    }

    public static UserInfoResponse ChangeFlag(Visit visit, ChangeAvatarRequest request)
    {
        if (request.id < 0 || request.id >= Flags.All.Count) return Refusal.Of<UserInfoResponse>("InvalidRequest");
        visit.Wallet.avatar = visit.Account.pvpTrophy!.avatar = request.id;
        return new();
    }

    public static UserProfileRespone Show(Visit visit, UserProfileRequest request) => visit.Town.Find(request.userGid, visit.Now) is { } neighbour
        ? new() { trophyData = BoardRules.Trophies(neighbour, Season.At(visit.Now)), critData = BoardRules.Hits(neighbour) }
        : Refusal.Of<UserProfileRespone>("InvalidRequest");

    /// <summary>
    /// A name is read on the screens of others. What would change their texts, turn their direction, tower above the line or cannot
    /// be seen at all is left out.
    /// </summary>
    static string Letters(string name) => Invisible().Replace(Markup().Replace(name, ""), "").Trim();

    [GeneratedRegex("<[^<>]*>")]
    private static partial Regex Markup();

    [GeneratedRegex(@"[<>\p{C}\p{Z}-[ ]]|(?<=\p{M}\p{M})\p{M}")]
    private static partial Regex Invisible();
}
