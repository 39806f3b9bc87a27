/*
 * Holds the settings of duels and works out results from them: trophies after a match or a season,
 * health ratios, lent card levels and the cost of calling a boss. The methods only read the
 * fields, and the initial values apply where nothing else is set. Bosses and maps can be cloned.
 */
namespace WindingKeep.Tables;

/// <summary>Numbers of the duels between players.</summary>
public class PvPConfig
{
    /// <summary>
    /// Equals 1073741823. Even twice this cost still fits an int.
    /// </summary>
    public const int Unaffordable = (1 << 30) - 1;

    public int MocRankTruongThanh = 4000;
    /// <summary>
    /// Trophies above this count as this at the season's end, so with the initial values nobody
    /// keeps more than 4000 + 5000 / 3 = 5666.
    /// </summary>
    public int MocRankResetCaoNhat = 9000;
    public int startGold;
    public float ChooseTowerTime;
    public PvPMap[]? mapRandom;
    public float[]? hpRatio;
    public PvPBossConfig[]? bosses;
    public float[]? hpRatioBossByWave;
    public float bossSpd;
    public float SecondInSteps;
    public int[]? RangeFindByStep;
    public float updateBossRate = 2;
    public float updateNormRate = 0.5f;
    public float HourTicketCooldown = 4;
    public int MaxTicket = 3;
    public int BonusTicketPerDay = 3;
    public int GemPerTicket = 150;
    public string TicketName = RewardChung.PVPTICKET;
    public float HeSoBonusTrophy = 0.5f;
    public int BaseTrophyMatch = 50;
    public int MinTrophyMatch = 25;
    public int MaxTrophyMatch = 100;
    public float HesoRewardPVPBattle;
    public int watchAdsMinTrophy;
    public int watchAdsMaxTrophy;
    public int[] LevelTowerByRarity = [15, 10, 4, 1];
    public int[] RateLegendTowers = [100, 30];
    public int[] RateEpicTowers = [100, 100, 50];
    public int[] RateRareTowers = [50, 50, 50, 50, 50];
    public int[] ConnectionRetry = [0, 2, 5, 10, 10];
    public int ConnectionTimeOut = 60;
    public int PingInterval = 15;
    public int PingTimeoutInterval = 30;
    public bool SkipNegotiation;
    public float ContinueBattleTimeOut = 15;

    public int GetCostSummon(string codeName) => PvPBossConfig.GetCostSummon(bosses, codeName);

    /// <summary>Returns what is left of a player's trophies after the end of a season.</summary>
    public int GetResetRankTrophy(int trophy) =>
        trophy <= MocRankTruongThanh ? trophy : MocRankTruongThanh + (Math.Min(trophy, MocRankResetCaoNhat) - MocRankTruongThanh) / 3;

    /// <summary>
    /// Beating a stronger player earns more. With a first range of 200 and the initial values, 1000
    /// trophies beating 1200 give 0.5 * 50 * 200 / 200 + 50 = 75, and the reverse gives 25. Without
    /// ranges the divisor is 1, so a lead of 2 already reaches the limit.
    /// </summary>
    public int GetRewardTrophyMatch(int winnerTrophy, int loserTrophy)
    {
        var range = RangeFindByStep is [var first, ..] ? first : 1;
        var trophies = HeSoBonusTrophy * BaseTrophyMatch * (loserTrophy - winnerTrophy) / range + BaseTrophyMatch;
        return Math.Clamp((int)trophies, MinTrophyMatch, MaxTrophyMatch);
    }

    /// <summary>
    /// An index outside the table takes the nearest end. A missing or empty table gives 1.
    /// </summary>
    public float GetHpRatioFromRankIdx(int idx) => hpRatio is { Length: > 0 } ratios ? ratios[Math.Clamp(idx, 0, ratios.Length - 1)] : 1;

    /// <summary>
    /// The table needs at least one entry, because Clamp throws when its upper bound is -1.
    /// </summary>
    public int GetLevelTowerByRarity(int rarity) => LevelTowerByRarity[Math.Clamp(rarity, 0, LevelTowerByRarity.Length - 1)];

    /// <summary>Lends a team its card levels. The rarer a card, the lower its level, which keeps the teams even.</summary>
    public TowerPack Even(TowerPack team) => new() { towerNames = team.towerNames, towerLevels = Array.ConvertAll(team.towerNames, name => GetLevelTowerByRarity(Rarity(name))) };

    /// <summary>
    /// An unknown tower or any other quality counts as 0, which gets the first level of the table.
    /// </summary>
    static int Rarity(string tower) => ConfigManager.towerConfig.GetTowerConfigInfor(tower)?.cardQuality switch { "Rare" => 1, "Epic" => 2, "Legendary" => 3, _ => 0 };
}

public class PvPBossConfig
{
    public string name = "";
    public int costSummon;
    public int randomRate;
    public int minRankIdx;

    /// <summary>
    /// A shallow copy is enough, as the fields are numbers and an immutable string.
    /// </summary>
    public PvPBossConfig Clone() => (PvPBossConfig)MemberwiseClone();

    /// <summary>Returns what it costs to call a boss. One that is not listed costs more than anybody can pay.</summary>
    public static int GetCostSummon(PvPBossConfig[]? bosses, string codeName) =>
        Array.Find(bosses ?? [], b => b.name == codeName)?.costSummon ?? PvPConfig.Unaffordable;
}

public class PvPMap
{
    public Vector2Board size = new();
    public BoardInfor[]? boardInfors;
    public WaveInfor[]? waveInfors;

    /// <summary>
    /// Copies the arrays and their elements too. A null array stays null.
    /// </summary>
    public PvPMap Clone() => new()
    {
        size = size.Clone(),
        boardInfors = boardInfors is null ? null : Array.ConvertAll(boardInfors, b => b.Clone()),
        waveInfors = waveInfors is null ? null : Array.ConvertAll(waveInfors, w => new WaveInfor(w, 0)),
    };
}
