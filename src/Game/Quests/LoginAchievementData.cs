/*
 * Holds the counts that open day pages and unlock star prizes.
 */
namespace WindingKeep.Account;

public class LoginAchievementData
{
    public int dayLogin;
    public int missionProgress;
    public DateTime RegisterTime;
}
