namespace WindingKeep.Network;

public sealed partial class GameClient
{
    const int LoginTimeOut = 20;

    readonly HashSet<string> refreshes = [];

    public string AccessToken { get; private set; } = "";

    /// <summary>Plays the account that belongs to this device's secret; a new one when the server does not know it.</summary>
    public void LoginDevice(string deviceID, Action<LoginResponse> onSuccess, Action<string> onFail)
    {
        var request = new LoginRequest { DeviceID = deviceID };
        UpdateGIDData(request);
        (request.GID, request.token) = (0, "");
        SendRequest<LoginResponse>(AccountRequests.SignIn, Json.Write(request), response =>
        {
            if (response is not { IsOk: true, UInfo: { GID: > 0 } account, Token.Length: > 0 })
            {
                ValidateResponse(response);
                onFail(response?.ErrorCode == ERROR_CODE.GAME_VERSION_INVALID ? Localization.Get("client_upgrade_notify_desc") : TextOf(response));
                return;
            }
            (AccessToken, IsOutdated) = (response.Token, false);
            UInfo = new UserInfo { GID = account.GID };
            UpdateUserInfo(account);
            onSuccess(response);
        }, showLoading: true, onFail: (_, _) => onFail(Localization.Get("TimeOutDisconnect")), customTimeOut: LoginTimeOut);
    }

    /// <summary>Asks before anybody signs in which tables the server plays by. Failures are told whether the server answered.</summary>
    public void RequestAssetBundlesInfo(Action<AssetBundleConfigResponse> onsuccess, Action<bool> onfail) =>
        SendRequest<AssetBundleConfigResponse>(AccountRequests.Tables, platform, answer =>
        {
            if (answer is { IsOk: true }) onsuccess(answer);
            else onfail(true);
        }, ignoreError: true, onFail: (_, _) => onfail(false));

    /// <summary>
    /// Gets parts of the account anew. In the background the same parts are asked for once at a time: what waits for them asks again
    /// and again, and would soon stand in the way of everything else when the server is slow.
    /// </summary>
    public void RequestGetUserInfo(string[] props, bool isRunInBackground)
    {
        var asked = string.Join(' ', props);
        if (isRunInBackground && !refreshes.Add(asked)) return;
        Ask(AccountRequests.Account, new GetUserInfoRequest { Props = props }, response =>
        {
            refreshes.Remove(asked);
            UpdateUserInfo(response.UInfo);
        }, _ => refreshes.Remove(asked), showLoading: !isRunInBackground, ignoreError: isRunInBackground);
    }

    /// <summary>
    /// After a request that did not fit the account, or that was given up. What is wrong with this one has no consequence, or the two
    /// would chase each other: the next answer of the server is a reason to ask again.
    /// </summary>
    void RefreshAccount()
    {
        IsOutdated = true;
        var request = new GetUserInfoRequest { Props = UserInfo.ALL_PROPS };
        UpdateGIDData(request);
        SendRequest<UserInfoResponse>(AccountRequests.Account.Name, Json.Write(request), response =>
        {
            if (response is not { IsOk: true }) return;
            IsOutdated = false;
            UpdateUserInfo(response.UInfo);
        }, ignoreError: true);
    }
}
