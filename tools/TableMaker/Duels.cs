namespace WindingKeep.TableMaker;

/// <summary>The tables of duels, trophies, seasons and clans.</summary>
static class Duels
{
    public static PvPConfig Table
    {
        get
        {
            var board = Boards.DuelBoard;
            var waves = new Waves { Count = 7, Crowd = .8, Bands = Chapters.Bands(4), Bosses = ["Tidehunter", "Brute"] }.Make();
            // Enemies get a fifth stronger with each wave. Somebody has to fall before the last one, or every duel is a draw.
            foreach (var wave in waves) foreach (var bots in wave.botGateInfors!) bots!.maxhp = (float)Math.Round(bots.maxhp * Math.Pow(1.2, wave.stageNum - 1));
            return new PvPConfig
            {
                startGold = 20, ChooseTowerTime = 30, SecondInSteps = 5, LevelTowerByRarity = [5, 4, 2, 1],
                ConnectionRetry = [0, 1, 2, 2, 2, 2, 2, 2, 2, 5, 10], PingInterval = 5, PingTimeoutInterval = 12,
                mapRandom = [new PvPMap { size = board.size, boardInfors = [.. board.boardInfors], waveInfors = [.. waves] }],
                hpRatio = [1.4f, 1.5f, 1.6f, 1.8f, 2, 2.2f],
                bosses = [Boss("Tidehunter", 12, 0), Boss("Mabu", 15, 0), Boss("Brute", 18, 1), Boss("Bull", 22, 2), Boss("Medusa", 25, 3)],
                hpRatioBossByWave = [1, 1.6f, 2.6f, 4, 5.5f, 7.5f, 10],
                bossSpd = .8f, RangeFindByStep = [200, 400, 800, 1600], HesoRewardPVPBattle = 1, watchAdsMinTrophy = 5, watchAdsMaxTrophy = 15,
            };
        }
    }

    static PvPBossConfig Boss(string name, int cost, int rank) => new() { name = name, costSummon = cost, randomRate = 20, minRankIdx = rank };

    public static TrophyConfig Trophies => new()
    {
        listTrophyRequire = [100, 300, 600, 1000, 1500, 2200, 3000, 4000, 5000, 6000, 7500, 9000],
        listRankName = ["Rank_Wood", "", "Rank_Stone", "", "Rank_Bronze", "", "Rank_Silver", "", "Rank_Gold", "", "Rank_Crystal", ""],
        listReward =
        [
            .. new[] { "Chest_Common", "Chest_Common", "Chest_Rare", "Chest_Common", "Chest_Rare", "Chest_Rare", "Chest_Epic",
                "Chest_Rare", "Chest_Epic", "Chest_Epic", "Chest_Epic", "Chest_Legendary" }
                .Select(chest => Chapters.Bag((chest, 1))),
        ],
    };

    public static LeaderBoardConfig LeaderBoard => new()
    {
        listRewardTrophy = [Rank(1, 1, 500), Rank(2, 3, 300), Rank(4, 10, 200), Rank(11, 50, 100), Rank(51, 100, 50)],
    };

    static RewardLeaderBoard Rank(int from, int to, int gems) => new() { min = from, max = to, rewards = Chapters.Bag(("Gem", gems)) };

    /// <summary>
    /// The prizes at the end of a season, by the ranks of the trophy road. Players on the way to the first rank get something, too.
    /// </summary>
    public static RewardEndSeasonConfig SeasonEnd => new()
    {
        listEndSeasonRewards = [Band("Rank_Wood", 0, 50), Band("Rank_Stone", 600, 100), Band("Rank_Bronze", 1500, 200),
            Band("Rank_Silver", 3000, 350), Band("Rank_Gold", 5000, 600), Band("Rank_Crystal", 7500, 1000)],
    };

    static EndSeasonReward Band(string name, int trophies, int gems) => new() { name = name, trophyRequire = trophies, rewards = Chapters.Bag(("Gem", gems)) };

    public static ClanConfig Clans => new()
    {
        CreatClanPrice = 200, ClanMaxSize = 30, MinActiveDay = 14, MaxRequestQueue = 30,
        listQua = [.. Enum.GetValues<WindingKeep.Tables.SrvMssType>().Where(t => t is >= SrvMssType.BuyBattlePassSrvMss and < SrvMssType.WaveSrvMss)
            .Select(t => new QuaShare { type = t, rewards = Chapters.Bag(("Gem", 5)) })],
    };
}
