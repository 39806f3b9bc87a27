namespace WindingKeep.Boards;

/// <summary>The boards of the best players.</summary>
public static class BoardRequests
{
    public static readonly Request<GIDRequest, TopTrophyRespone> MostTrophies = new("RequestGetTopTrophy");
    public static readonly Request<GIDRequest, TopCritRespone> HardestHits = new("RequestGetTopCrit");
}
