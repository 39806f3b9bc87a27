/*
 * Finds the reward for a rank: the first entry whose inclusive min and max enclose it, else null.
 */
namespace WindingKeep.Tables;

public class LeaderBoardConfig
{
    public List<RewardLeaderBoard> listRewardTrophy = [];

    public static GeneralReward? FindReward(List<RewardLeaderBoard> rewards, int rank) => rewards.Find(r => r.min <= rank && rank <= r.max)?.rewards;
}

public class RewardLeaderBoard
{
    public int min;
    public int max;
    public GeneralReward rewards = new();
}
