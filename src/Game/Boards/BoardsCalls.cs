/*
 * Adds leaderboard data and requests to GameClient as extension members. The extension properties
 * keep their values in a Boards object that is looked up through the client's world. The Needs
 * properties tell whether a list has to be fetched, and the request methods store the answer with
 * its time of arrival before an open PopupLeaderboard is told to show it.
 */
namespace WindingKeep.Boards;

public static class BoardsCalls
{
    static readonly TimeSpan boardsHold = TimeSpan.FromMinutes(5);

    static readonly WorldLocal<Boards> boards = new(static () => new Boards());

    sealed class Boards
    {
        public List<LeaderBoardTrophyData>? Trophies;
        public List<LeaderBoardCritData>? Hits;
        public DateTime TrophiesCame, HitsCame;
    }

    extension(GameClient client)
    {
        Boards Known => boards.In(client.World);

        public List<LeaderBoardTrophyData>? topTrophy { get => client.Known.Trophies; set => client.Known.Trophies = value; }
        public DateTime UpdateTopTrophyTime { get => client.Known.TrophiesCame; set => client.Known.TrophiesCame = value; }
        public List<LeaderBoardCritData>? topCrit { get => client.Known.Hits; set => client.Known.Hits = value; }
        public DateTime UpdateTopCritTime { get => client.Known.HitsCame; set => client.Known.HitsCame = value; }

        // A missing or empty list counts as needed whatever its age. A filled one is needed only
        // after more than five minutes, so at exactly five it still holds.
        public bool NeedsTopTrophy => client.topTrophy is not { Count: > 0 } || TimeUtils.Now - client.UpdateTopTrophyTime > boardsHold;
        public bool NeedsTopCrit => client.topCrit is not { Count: > 0 } || TimeUtils.Now - client.UpdateTopCritTime > boardsHold;

        // The popup may have been closed before the answer comes, hence the null check on
        // Instance; the list is stored either way.
        public void RequestGetTopTrophy() => client.Ask(BoardRequests.MostTrophies, new GIDRequest(), answer =>
        {
            (client.topTrophy, client.UpdateTopTrophyTime) = (answer.topTrophy, TimeUtils.Now);
            PopupLeaderboard.Instance?.SpawnTopTrophy();
        }, static _ => PopupLeaderboard.Instance?.OnCloseBtnClick(true));

        public void RequestGetTopCrit() => client.Ask(BoardRequests.HardestHits, new GIDRequest(), answer =>
        {
            (client.topCrit, client.UpdateTopCritTime) = (answer.topCrit, TimeUtils.Now);
            PopupLeaderboard.Instance?.SpawnTopCrit();
        }, static _ => PopupLeaderboard.Instance?.OnCloseBtnClick(true));
    }
}
