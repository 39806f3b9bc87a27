namespace WindingKeep.Network;

public sealed partial class GameClient
{
    /// <summary>What follows it in a message of the server is the name of a text.</summary>
    public const string Translated = "[LOCAL]";

    readonly HashSet<string> looks = [];
    int deeds;

    /// <summary>The server's clock is so much ahead of the device's.</summary>
    public long ServerTimeDiffTick => ServerClock.TicksAhead;

    public DateTime ServerTime => ServerClock.Now;

    /// <summary>When the device's clock will show a moment of the server's, for what counts down to it.</summary>
    public DateTime ToDeviceTime(DateTime serverTime) => new(Math.Clamp(serverTime.Ticks - ServerTimeDiffTick, 0, DateTime.MaxValue.Ticks), serverTime.Kind);

    /// <summary>
    /// Sends a record. Whatever is not a success ends in the failure, which is told the server's refusal, or nothing when no answer
    /// came. With errors ignored the player hears only of what concerns more than this request.
    /// </summary>
    /// <param name="explained">A refusal that the failure explains to the player by itself.</param>
    public void Ask<TAsk, T>(Request<TAsk, T> what, TAsk request, Action<T> onSuccess, Action<T?>? onFail = null, bool showLoading = false,
        bool ignoreError = false, ERROR_CODE explained = ERROR_CODE.OK) where TAsk : GIDRequest where T : ExDataBase
    {
        UpdateGIDData(request);
        SendRequest<T>(what.Name, Json.Write<object>(request), response =>
        {
            if (response is { IsOk: true })
            {
                deeds++;
                onSuccess(response);
                if (IsOutdated) RefreshAccount();
                return;
            }
            // First goes whoever asked: what that opens and clears away must not hide the reason.
            onFail?.Invoke(response);
            if ((ValidateResponse(response) || response is null) && !ignoreError && response?.ErrorCode != explained) PlayerNotices.Instance?.SayError(TextOf(response));
        }, showLoading, ignoreError, (_, _) =>
        {
            onFail?.Invoke(null);
            // The server may have heard the request all the same.
            if (!ignoreError) RefreshAccount();
        });
    }

    /// <summary>
    /// What is asked again and again while something is awaited. It never stands in the way of what the player does, who neither waits
    /// for it nor hears that it failed.
    /// </summary>
    internal void Look<TAsk, T>(Request<TAsk, T> what, TAsk request, Action<T> onSuccess, bool onceAtATime = false) where TAsk : GIDRequest where T : ExDataBase
    {
        if (onceAtATime && !looks.Add(what.Name)) return;
        var before = deeds;
        UpdateGIDData(request);
        SendRequest<T>(what.Name, Json.Write<object>(request), answer =>
        {
            looks.Remove(what.Name);
            if (answer is not { IsOk: true }) ValidateResponse(answer);
            // The player has done something since, and this may be how it was before.
            else if (deeds != before) Look(what, request, onSuccess, onceAtATime);
            else onSuccess(answer);
        }, ignoreError: true, onFail: (_, _) => looks.Remove(what.Name), isLook: true);
    }

    void UpdateGIDData(GIDRequest request)
    {
        (request.GID, request.token, request.configVer, request.lang) = (UInfo.GID, AccessToken, configVersion, ConfigManager.language);
        request.rqTime = TimeUtils.Now.Ticks;
    }

    /// <summary>Some codes have the same consequence whatever was asked; then the answer is false, as it is without an answer.</summary>
    public bool ValidateResponse(ExDataBase? response)
    {
        switch (response?.ErrorCode)
        {
            case null:
                World.Log.Warning("The server's answer is empty");
                return false;
            case ERROR_CODE.UNKNOW_ERROR:
                ProcessErrorResponse(response);
                return false;
            case ERROR_CODE.INVALIDATE_ACCESS_TOKEN:
                World.Log.Note("Invalid Access Token");
                PlayerNotices.Instance?.SayFarewell(Localization.Get("INVALID_ACCESS_TOKEN"), LogOut, button: Localization.Get("BtnOk"));
                return false;
            case ERROR_CODE.DISPLAY_MESSAGE:
                DisplayerResponseMessage(response);
                return false;
            case ERROR_CODE.DISPLAY_MESSAGE_AND_QUIT:
                ShowPopupMessageAndQuit(response.ErrorMessage is { Length: > 0 } said ? said : TextOf(response));
                return false;
            case ERROR_CODE.CONFIG_VERSION_INVALID:
                ShowConfigVersionUpdatePopup();
                return false;
            case ERROR_CODE.GAME_VERSION_INVALID:
                ShowGameVersionUpdadePopup(response.ErrorMessage);
                return false;
            case ERROR_CODE.INVALID_REQUEST:
                RefreshAccount();
                DisplayerResponseMessage(response);
                return false;
            default:
                return true;
        }
    }

    /// <summary>This game is too old for the server. The address leads to a newer one.</summary>
    public void ShowGameVersionUpdadePopup(string? url) =>
        PlayerNotices.Instance?.SayFarewell(Localization.Get("client_upgrade_notify_desc"), () => PlayerNotices.Instance?.OpenPage(url),
            Localization.Get("client_upgrade_notify_title"));

    /// <summary>The server has newer tables. They come with the next sign-in.</summary>
    public void ShowConfigVersionUpdatePopup() =>
        PlayerNotices.Instance?.SayFarewell(Localization.Get("config_upgrade_notify_desc"), RestartGame, Localization.Get("config_upgrade_notify_title"));

    /// <summary>What the server has to say before the game ends.</summary>
    public void ShowPopupMessageAndQuit(string msg) => PlayerNotices.Instance?.SayFarewell(msg, World.Quit);

    static void DisplayerResponseMessage(ExDataBase response)
    {
        if (!string.IsNullOrEmpty(response.ErrorMessage)) ProcessErrorResponse(response);
    }

    /// <summary>Tells the player why not.</summary>
    public static void ProcessErrorResponse(ExDataBase response)
    {
        if (!response.IsOk) PlayerNotices.Instance?.SayError(TextOf(response));
    }

    /// <summary>The server names a text of the game, writes one of its own, or leaves it at the code.</summary>
    internal static string TextOf(ExDataBase? response)
    {
        if (response is null) return Localization.Get("NetworkError");
        if (response.ErrorMessage is not { Length: > 0 } message)
            return Localization.Get(Enum.GetName(response.ErrorCode) ?? ((int)response.ErrorCode).ToString());
        return Translate(message);
    }

    /// <summary>What the server says to the player.</summary>
    public static string Translate(string message) => message.StartsWith(Translated, StringComparison.Ordinal) ? Localization.Get(message[Translated.Length..]) : message;

    /// <summary>Whoever holds back an answer until the player has seen it takes it over now: what comes next is newer.</summary>
    public event Action? AccountChanging;

    public void TakeWhatIsHeldBack() => AccountChanging?.Invoke();

    /// <summary>Takes over the parts of the account that an answer brought, and shows them. The time in an older answer no longer holds.</summary>
    public void UpdateUserInfo(UserInfo? other, bool updateTimeDif = true)
    {
        if (other is null) return;
        TakeWhatIsHeldBack();
        if (updateTimeDif && other.ServerTimeTick > 0) ServerClock.TicksAhead = other.ServerTimeTick - TimeUtils.Now.Ticks;
        UInfo.UpdateData(other);
        if (other is { dailyTodays: not null, ServerTimeTick: > 0 }) UInfo.ServerTimeTick = other.ServerTimeTick;
        NetworkDataSync.SyncAll();
    }
}
