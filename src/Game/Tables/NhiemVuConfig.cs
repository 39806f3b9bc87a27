namespace WindingKeep.Tables;

/// <summary>All quests, in the order in which they are listed.</summary>
public class NhiemVuConfig
{
    public List<NhiemVuConfigInfo> nhiemVu = [];
    /// <summary>Quests that have left the game. Stored accounts may still have done them.</summary>
    public List<NhiemVuConfigInfo> former = [];
}

public class NhiemVuConfigInfo
{
    public string codename = "";
    public NhiemVuFunction function;
    /// <summary>The count to reach.</summary>
    public int luot;
    public int stat;
    public int chapter;
    public NhiemVuType type;
    public GeneralReward reward = new();
    /// <summary>For quests of the first days: the day on which they come, from 1.</summary>
    public int dayMission;
    public string localize = "";

    /// <summary>True for daily quests that name a chapter, which come and go. The others are there every day.</summary>
    public bool TakesTurns() => type == NhiemVuType.NhiemVuHangNgay && chapter > 0;
}

public enum NhiemVuType { NhiemVuHangNgay, NhiemVuLoginAchievement, NhiemVuDailyAds, NhiemVuEventLimit }

/// <summary>What a quest counts.</summary>
public enum NhiemVuFunction
{
    WATCH_ADS, PLAY_CHAPTER, PLAY_MODEPHU, MERGE_TOWER, COMPLETE_WAVE, BUY_DAILY_DEAL, KILL_MINIONS, KILL_BOSSES, OPEN_BATTLE_CHEST,
    UPGRADE_HERO, FINISH_CHAPTER, EARN_GEM_IN_ROCK_NO_ROLL, UPGRADE_TALENT, CLAIM_GOLD_AFK, MERGE_ITEM, EARN_GOLD_IN_GOBLIN_HUNT,
    UPGRADE_HERO_MASTERY_LEFT, PLAY_HARD_MODE, CLEAR_WAVE, FINISH_HARD_MODE, UPGRADE_HERO_MASTERY_RIGHT, WATCHADS_GETREWARD, LOGIN,
    CONSUME_ENERGY, PLAY_ROCK_BUILDER, PLAY_GOBLIN_HUNTER,
}

/// <summary>The quests and rewards of a player's first days.</summary>
public class LoginAchievementConfig
{
    public List<DayMission> dayMissions = [];
    public List<RewardDoneWave> rewardInAchievement = [];
}

public class DayMission
{
    public List<NhiemVuConfigInfo> nhiemVu = [];
}

public class LoginRewardConfig
{
    public List<GeneralReward> rewards = [];
}
