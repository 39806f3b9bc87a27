namespace WindingKeep.Account;

public class LoginAchievementData
{
    public int dayLogin;
    public int missionProgress;
    public DateTime RegisterTime;

    /// <summary>From then on its quests and prizes are gone.</summary>
    public DateTime GetTimeEnd() => RegisterTime.AddDays(ConfigManager.afkRewardConfig?.maxDay ?? 0);
}
