namespace WindingKeep.Network;

public sealed partial class GameClient
{
    const int LoginTimeOut = 20;

    readonly HashSet<string> refreshes = [];

    public string AccessToken { get; private set; } = "";

    /// <summary>Signs in with this device's secret. The server creates an account when it doesn't know the secret.</summary>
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

    /// <summary>Asks before the sign-in which tables the server uses. onfail is told whether the server answered.</summary>
    public void RequestAssetBundlesInfo(Action<AssetBundleConfigResponse> onsuccess, Action<bool> onfail) =>
        SendRequest<AssetBundleConfigResponse>(AccountRequests.Tables, platform, answer =>
        {
            if (answer is { IsOk: true }) onsuccess(answer);
            else onfail(true);
        }, ignoreError: true, onFail: (_, _) => onfail(false));

    /// <summary>
    /// Fetches parts of the account. In the background the same parts are requested only once at a time: code that waits for a
    /// change asks again and again, which would block all other requests of a slow server.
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
    /// Fetches the whole account after a request that didn't fit it, or that was given up. A refusal is ignored here, because
    /// handling it would call this method again and again. The next answer of the server leads to another attempt.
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
