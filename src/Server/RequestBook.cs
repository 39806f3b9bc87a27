namespace WindingKeep.Server;

/// <summary>Finds the rule that answers a request.</summary>
static partial class RequestBook
{
    /// <summary>A rule, and whether it changes anything. If it doesn't, neither the account nor the answer needs to be saved.</summary>
    public sealed record Entry(Func<Visit, string, ExDataBase> Rule, bool Changes = true);

    /// <summary>Each feature lists its requests in a file of its own.</summary>
    static readonly Dictionary<string, Entry> served = new([.. Accounts(), .. BattlePass(), .. Boards(), .. Cards(), .. Chapters(), .. Clans(), .. Climb(), .. Duels(),
        .. Events(), .. Idle(), .. Mail(), .. Profile(), .. Quests(), .. Shop(), .. SideModes(), .. Training()]);

    /// <summary>Requests that the game can send and for which this server has no rule.</summary>
    static readonly HashSet<string> refused =
    [
        "RequestLinkAccount",
    ];

    static readonly Entry refusal = new((_, _) => Refusal.Of<ExDataBase>("ComingSoon"), Changes: false);

    public static Entry? Find(string name) => served.GetValueOrDefault(name) ?? (refused.Contains(name) ? refusal : null);

    static KeyValuePair<string, Entry> Serve<TAsk, TAnswer>(Request<TAsk, TAnswer> what, Func<Visit, TAsk, TAnswer> rule,
        bool changes = true) where TAsk : GIDRequest where TAnswer : ExDataBase =>
        new(what.Name, new((visit, text) => rule(visit, GameServer.Read<TAsk>(text)), changes));
}
