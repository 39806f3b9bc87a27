/*
 * Holds base amounts, limits and costs as plain data without checks; the two arrays start empty,
 * so check their length before indexing.
 */
namespace WindingKeep.Tables;

/// <summary>What towers earn while the player is away.</summary>
public class AfkRewardConfig
{
    public double[] baseGoldAFK = [];
    public double[] baseEXPTowerAFK = [];
    public int maxTowerExpAFK;
    public float maxAFKTimeByMinute;
    public float maxAFKTimeByMinuteExtra;
    public float chapterRequireGetMasteryExp;
    public int extraAFKGemCost;
    public int extraAFKMaxTimes;
    public int maxDay;
    public float minAFKTimeGetRewardByMinute;
}
