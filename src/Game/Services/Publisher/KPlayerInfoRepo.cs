namespace WindingKeep.Services;

/// <summary>What is counted about the player on this device. How many videos were seen and what was bought is in parts of its own.</summary>
public static partial class KPlayerInfoRepo
{
    sealed class Session
    {
        public int Id = (int)Pool.Add("Session_Count", 1);
    }

    static readonly WorldLocal<Session> sessions = new(static () => new Session());

    static KDataPool Pool => KDataPool.Instance;

    /// <summary>The player's number, which everybody may know.</summary>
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

    /// <summary>Only grows.</summary>
    public static int MaxPassedLevel
    {
        get => Pool.GetOrSet("Analytic_SDK_Data_Max_Level", 0);
        set
        {
            if (value > MaxPassedLevel) Pool.Save("Analytic_SDK_Data_Max_Level", value);
        }
    }

    /// <summary>Counts the starts of the game.</summary>
    public static int SessionId => sessions.Value.Id;

    public static string InstallVersion => Pool.GetOrSet("Analytic_SDK_Data_Install_Version", KDeviceInfoRepo.AppVersion);

    public static string? AbTestingVariable => KorvanConfig.RunningAbTesting;
    public static string AbTestingValue => KorvanConfig.AbTestingString;
}
