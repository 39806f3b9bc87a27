namespace WindingKeep.Server;

/// <summary>Sends the account to its player, at sign-in and on request.</summary>
static class AccountRules
{
    public static LoginResponse Welcome(Visit visit, string token)
    {
        visit.Wallet.LastLoginTime = visit.Now;
        MailRules.Welcome(visit);
        SideModeRules.GiveBack(visit);
        return new LoginResponse
        {
            Token = token,
            battleUInfo = visit.Player.Chapter.Record,
            saveWaveInfor = visit.Player.Chapter.Board,
            UInfo = visit.Everything(),
        };
    }

    public static UserInfoResponse ShowAll(Visit visit, GIDRequest request) => new() { UInfo = visit.Everything() };

    public static UserInfoResponse Refresh(Visit visit, GetUserInfoRequest request) => new() { UInfo = visit.Parts(request.Props ?? []) };
}
