namespace WindingKeep.Services;

/// <summary>What is counted about the player on this device. Videos and purchases are in classes of their own.</summary>
public static partial class KPlayerInfoRepo
{
    sealed class Session
    {
        public int Id = (int)Pool.Add("Session_Count", 1);
    }

    static readonly WorldLocal<Session> sessions = new(static () => new Session());

    static KDataPool Pool => KDataPool.Instance;

    /// <summary>The player's id, which is public. Until he has signed in, the id of the device.</summary>
    public static string AccountID
    {
        get => Pool.GetOrDefault<string>("Analytic_SDK_Data_Account_ID_Key") ?? KDeviceInfoRepo.DeviceId;
        set => Pool.Save("Analytic_SDK_Data_Account_ID_Key", value);
    }

    public static long FirstLogInMillis => Pool.GetOrSet("CREATE_DATE", KTime.CurrentTimeMillis());
    public static DateTime FirstLogInDateTime => DateTimeOffset.FromUnixTimeMilliseconds(FirstLogInMillis).LocalDateTime;
    public static DateTime FirstLoginDate => FirstLogInDateTime.Date;

    public static int ActiveDays
    {
        get => Pool.GetOrSet("Analytic_SDK_Data_Active_Days", RetentionCheckService.Retention);
        set => Pool.Save("Analytic_SDK_Data_Active_Days", value);
    }

    /// <summary>Ignores a value that isn't higher.</summary>
    public static int MaxPassedLevel
    {
        get => Pool.GetOrSet("Analytic_SDK_Data_Max_Level", 0);
        set
        {
            if (value > MaxPassedLevel) Pool.Save("Analytic_SDK_Data_Max_Level", value);
        }
    }

    /// <summary>The number of times that the game was started, this time included.</summary>
    public static int SessionId => sessions.Value.Id;

    public static string InstallVersion => Pool.GetOrSet("Analytic_SDK_Data_Install_Version", KDeviceInfoRepo.AppVersion);

    public static string? AbTestingVariable => KorvanConfig.RunningAbTesting;
    public static string AbTestingValue => KorvanConfig.AbTestingString;
}
