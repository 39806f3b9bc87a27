namespace WindingKeep.Account;

public sealed partial class UserInfo
{
    static List<RequireUnlockModPhu> SideModeRules => ConfigManager.requireUnlockModPhus?.requires ?? [];

    /// <summary>Returns the side modes of a new account. No account is changed.</summary>
    public static List<ModePhuData> SetDefaultModePhuData() =>
        SideModeRules.ConvertAll(rule => new ModePhuData { modePhuName = rule.mode.ToString() });

    /// <summary>Returns for each side mode that it isn't unlocked. No account is changed.</summary>
    public static Dictionary<string, bool> SetDefaultUnlockModePhu() => SideModeRules.ToDictionary(rule => rule.mode.ToString(), _ => false);

    /// <summary>Returns for each side mode that it isn't paid for. No account is changed.</summary>
    public static Dictionary<string, bool> SetDefaultPayPlayModePhu() => SetDefaultUnlockModePhu();

    public static void SetPayPlayModePhu(Dictionary<string, bool> payPlay, UserInfo account)
    {
        foreach (var mode in account.modePhuDatas ?? []) mode.payPlay = payPlay[mode.modePhuName];
    }

    public static void SetUnlockModePhu(UserInfo account)
    {
        foreach (var rule in SideModeRules)
            if (account.FindSideMode(rule.mode) is { } mode) mode.canUnlock = CanUnlockModePhu(rule.chapterRequired, rule.numBattleInChpaterRequires, account);
    }

    public static bool CanUnlockModePhu(int chapterRequire, int playsRequired, UserInfo account) =>
        account.chapterDatas?.Exists(c => c.chapterID + 1 == chapterRequire && c.numPlays >= playsRequired) ?? false;

    public bool GetPayPlayModPhuType(BattleMode mode) => FindSideMode(mode)?.payPlay ?? false;

    public ModePhuData? FindSideMode(BattleMode mode) => modePhuDatas?.Find(m => m.modePhuName == mode.ToString());
}
