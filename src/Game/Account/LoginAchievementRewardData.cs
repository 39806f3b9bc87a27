/*
 * Holds two plain records of login rewards, one with a required wave, one with days.
 */
namespace WindingKeep.Account;

public class LoginAchievementRewardData
{
    public string? ID { get; set; }
    public long GID;
    public int requireWave;
    public string? claimDate;
}

public class LoginRewardData
{
    public int dayTakeReward;
    public string? LastDayTakeReward;
}
