/*
 * Shows the trophy road of an experienced player with chosen trophies, tickets and teams. Road
 * does the whole setup and opens the popup; Won and Teams call it first and then change or reuse
 * what it left in the account. While online, duels go to an EmptyHall, which takes each request
 * and does nothing.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of the trophy road. A search there never finds an opponent.</summary>
static class RoadSamples
{
    static UserInfo Player => GameClient.Instance!.UInfo;

    static readonly string[][] teams = [["Crossbow", "Magic", "Bombard", "Blaze", "Hydra"], ["Crossbow", "Slow", "Poison", "FlaggerAttack", "Sniper"],
        ["Magic", "Blaze", "BlackSmith", "Solar", "Stormeye"]];

    /// <summary>
    /// Reports that it is ready but drops every call, so a search can start and be cancelled
    /// without a server, and no match comes of it.
    /// </summary>
    sealed class EmptyHall : IDuelHub
    {
        public bool IsReady => true;
        public void FindMatch(long gid, string token, int version) { }
        public void CancelFindMatch(long gid, string token) { }
        public void GetLastMatch(long gid, string token) { }
        public void ContinueBattle(long gid, string token, string battle, float time) { }
        public void QuitBattle(long gid, string token, string battle) { }
        public void UserSendAction(string battle, PvPAction action) { }
        public void UserSendPackAction(string battle, long gid, int n, PvPAction[] actions) { }
        public void SyncTowersOnBoard(string battle, long gid, int n, PvPAction[] actions) { }
        public void WaitOpponentMove(long gid, string battle, int state) { }
    }

    /// <summary>
    /// The team is an index into teams, from 0 to 2. When offline is asked for, the hub stays as
    /// the setup left it.
    /// </summary>
    public static void Road(int trophies = 1240, int best = 1460, int tickets = 2, bool isOnline = true, int team = 1)
    {
        MenuSamples.Experienced();
        if (isOnline) BattlePvpClient.Instance!.Hub = new EmptyHall();
        (Player.gamer!.displayName, Player.gamer.avatar) = ("Juniper", Flags.GetSpriteIdx("VN"));
        Player.pvpTrophy = new LeaderBoardTrophyData { ID = "Season_9", Trophy = trophies, highestTrophy = best, ETime = TimeUtils.Now.AddDays(6.4), LockTime = 6 };
        var road = Player.rewardTrophy!;
        // Keeps the order of teams, so the chosen index points to the same team in both arrays.
        road.towerPacks = Array.ConvertAll(teams, static names => ConfigManager.pvpConfig.Even(new TowerPack { towerNames = names }));
        (road.choosenPack, road.lastTimeTicketCooldown) = (team, TimeUtils.Now.AddMinutes(-48));
        var reached = ConfigManager.trophyConfig.listTrophyRequire.Count(required => required <= best);
        // Claims all reached ranks but the last, which is left to be claimed: with three reached,
        // indices 0 and 1 are marked. With one or none, the loop does nothing. This relies on
        // requirements that rise from rank to rank.
        for (var rank = 0; rank < reached - 1; rank++) road.listClaimed[rank] = road.listRankTruongThanhClaimed[rank] = 1;
        Player.ListVPTT = [new() { Name = ConfigManager.pvpConfig.TicketName, Quantity = tickets }];
        PopupRankTrophy.Creat();
    }

    /// <summary>Shows the road after a duel that was won.</summary>
    public static void Won()
    {
        // Opens the road once with 960 trophies. The account then gains 60 and the popup is
        // created again, so the second showing has a rise to tell of.
        Road(960, 960);
        (Player.pvpTrophy!.Trophy, Player.pvpTrophy.highestTrophy) = (1020, 1020);
        PopupRankTrophy.Creat();
    }

    public static void Teams()
    {
        Road();
        PopupSelectHeroPvP.Create(Player.rewardTrophy!.towerPacks);
    }
}
