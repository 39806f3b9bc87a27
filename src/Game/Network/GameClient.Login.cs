namespace WindingKeep.Network;

public sealed partial class GameClient
{
    const int LoginTimeOut = 20;

    string accessToken = "";

    /// <summary>Plays the account that belongs to this device's secret; a new one when the server does not know it.</summary>
    public void LoginDevice(string deviceID, Action<LoginResponse> onSuccess, Action<string> onFail)
    {
        var request = new LoginRequest { DeviceID = deviceID };
        UpdateGIDData(request);
        (request.GID, request.token) = (0, "");
        SendRequest<LoginResponse>("RequestLogin", Json.Write(request), response =>
        {
            if (response is not { IsOk: true, UInfo: { GID: > 0 } account, Token.Length: > 0 })
            {
                onFail(TextOf(response));
                return;
            }
            accessToken = response.Token;
            UInfo = new UserInfo { GID = account.GID };
            UpdateUserInfo(account);
            UInfo.currentChapter = UInfo.GetHighestChapter();
            onSuccess(response);
        }, showLoading: true, ignoreError: true, (failure, _) => onFail(failure), LoginTimeOut);
    }

    /// <summary>Gets parts of the account anew.</summary>
    public void RequestGetUserInfo(string[] props, bool isRunInBackground) =>
        Ask<LoginResponse>("RequestGetUserInfo", new GetUserInfoRequest { Props = props }, response => UpdateUserInfo(response.UInfo), showLoading: !isRunInBackground, ignoreError: isRunInBackground);

    /// <summary>After a request that did not fit the account. What is wrong with this one has no consequence, or the two would chase each other.</summary>
    void RefreshAccount()
    {
        var request = new GetUserInfoRequest { Props = UserInfo.ALL_PROPS };
        UpdateGIDData(request);
        SendRequest<LoginResponse>("RequestGetUserInfo", Json.Write(request), response =>
        {
            if (response is { IsOk: true }) UpdateUserInfo(response.UInfo);
        }, ignoreError: true);
    }

    /// <summary>Leaves whatever is played and comes in anew.</summary>
    public void LogOut()
    {
        ForgetRequests();
        BattleController.Instance?.ClearAll();
        BattleController.Instance?.DisableAllMode();
        AccountEntrance.Of(World).Enter();
    }
}
