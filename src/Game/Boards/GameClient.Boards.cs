/*
 * Keeps both leaderboards in the client, so that a popup opened again within five minutes can show
 * them without a request. PopupLeaderboard checks a Needs property, calls the matching request,
 * and is called back through its Spawn method.
 */
using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    static readonly TimeSpan boardsHold = TimeSpan.FromMinutes(5);

    public List<LeaderBoardTrophyData>? topTrophy { get; set; }
    public DateTime UpdateTopTrophyTime { get; set; }
    public List<LeaderBoardCritData>? topCrit { get; set; }
    public DateTime UpdateTopCritTime { get; set; }

    public bool NeedsTopTrophy => topTrophy is not { Count: > 0 } || TimeUtils.Now - UpdateTopTrophyTime > boardsHold;
    public bool NeedsTopCrit => topCrit is not { Count: > 0 } || TimeUtils.Now - UpdateTopCritTime > boardsHold;

    /// <summary>
    /// The list must be stored before SpawnTopTrophy, which reads it back from the client. A
    /// failure leaves the old list and time as they were, so the next check asks again.
    /// </summary>
    public void RequestGetTopTrophy() => Ask(BoardRequests.MostTrophies, new GIDRequest(), answer =>
    {
        (topTrophy, UpdateTopTrophyTime) = (answer.topTrophy, TimeUtils.Now);
        PopupLeaderboard.Instance?.SpawnTopTrophy();
    }, static _ => PopupLeaderboard.Instance?.OnCloseBtnClick(true));

    public void RequestGetTopCrit() => Ask(BoardRequests.HardestHits, new GIDRequest(), answer =>
    {
        (topCrit, UpdateTopCritTime) = (answer.topCrit, TimeUtils.Now);
        PopupLeaderboard.Instance?.SpawnTopCrit();
    }, static _ => PopupLeaderboard.Instance?.OnCloseBtnClick(true));
}
