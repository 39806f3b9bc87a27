namespace WindingKeep.Account;

public class LoginAchievementData
{
    public int dayLogin;
    public int missionProgress;
    public DateTime RegisterTime;

    /// <summary>Returns when the quests and prizes for a new player end.</summary>
    public DateTime GetTimeEnd() => RegisterTime.AddDays(ConfigManager.afkRewardConfig?.maxDay ?? 0);
}
