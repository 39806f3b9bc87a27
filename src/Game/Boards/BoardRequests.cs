/*
 * Pairs each leaderboard request's name with its answer type; both send a plain GIDRequest.
 */
namespace WindingKeep.Boards;

/// <summary>The requests of the leaderboards.</summary>
public static class BoardRequests
{
    public static readonly Request<GIDRequest, TopTrophyRespone> MostTrophies = new("RequestGetTopTrophy");
    public static readonly Request<GIDRequest, TopCritRespone> HardestHits = new("RequestGetTopCrit");
}
