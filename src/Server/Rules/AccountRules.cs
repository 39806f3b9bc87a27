namespace WindingKeep.Server;

/// <summary>The account as such: its growth with time, and showing it to its player.</summary>
static class AccountRules
{
    /// <summary>Counts what has grown since the last request.</summary>
    public static void BringUpToDate(Visit visit)
    {
        var seconds = ConfigManager.GetGamerTheLucRegenSeconds();
        visit.Wallet.TheLuc?.UpdateByTime(visit.Now, visit.Account.premiumData?.expireTime > visit.Now ? seconds / 2 : seconds);
    }

    public static LoginResponse Welcome(Visit visit, string token)
    {
        visit.Wallet.LastLoginTime = visit.Now;
        return new LoginResponse
        {
            Token = token,
            battleUInfo = visit.Player.Battle,
            saveWaveInfor = visit.Player.Board,
            UInfo = visit.Parts(UserInfo.ALL_PROPS),
        };
    }

    public static UserInfoResponse Refresh(Visit visit, GetUserInfoRequest request) => new() { UInfo = visit.Parts(request.Props ?? []) };
}
