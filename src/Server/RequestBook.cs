namespace WindingKeep.Server;

/// <summary>Which rule answers which request.</summary>
static partial class RequestBook
{
    /// <summary>A rule that only shows something leaves no trace.</summary>
    public sealed record Entry(Func<Visit, string, ExDataBase> Rule, bool Changes = true);

    /// <summary>Each feature says in its own file what it serves.</summary>
    static readonly Dictionary<string, Entry> served = new([.. Accounts(), .. BattlePass(), .. Boards(), .. Cards(), .. Chapters(), .. Clans(), .. Climb(), .. Duels(),
        .. Events(), .. Idle(), .. Mail(), .. Profile(), .. Quests(), .. Shop(), .. SideModes(), .. Training()]);

    /// <summary>What the game can ask for and this server has no rule for.</summary>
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
