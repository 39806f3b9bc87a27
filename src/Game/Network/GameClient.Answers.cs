namespace WindingKeep.Network;

public sealed partial class GameClient
{
    /// <summary>Marks a message of the server as the name of one of the game's texts, which follows it.</summary>
    public const string Translated = "[LOCAL]";

    readonly HashSet<string> looks = [];
    /// <summary>Counts what the player has done on the server. An answer to a look may be out of date once it has changed.</summary>
    int deeds;

    /// <summary>How far the server's clock is ahead of the device's, in ticks.</summary>
    public long ServerTimeDiffTick => ServerClock.TicksAhead;

    public DateTime ServerTime => ServerClock.Now;

    /// <summary>Returns what the device's clock will show at a moment of the server's clock. For countdowns.</summary>
    public DateTime ToDeviceTime(DateTime serverTime) => new(Math.Clamp(serverTime.Ticks - ServerTimeDiffTick, 0, DateTime.MaxValue.Ticks), serverTime.Kind);

    /// <summary>
    /// Sends a request. Calls onFail when it doesn't succeed: with the server's refusal, or with null when no answer came. With
    /// ignoreError the player only reads messages that concern more than this request.
    /// </summary>
    /// <param name="explained">The refusal that onFail explains to the player itself, so that it isn't shown here.</param>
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
            // Call onFail first. It may open or clear away popups, which would otherwise hide the reason.
            onFail?.Invoke(response);
            if ((ValidateResponse(response) || response is null) && !ignoreError && response?.ErrorCode != explained) PlayerNotices.Instance?.SayError(TextOf(response));
        }, showLoading, ignoreError, (_, _) =>
        {
            onFail?.Invoke(null);
            // The server may have carried out the request all the same.
            if (!ignoreError) RefreshAccount();
        });
    }

    /// <summary>
    /// Sends a request that is repeated while something is awaited. It never delays what the player does, and the player neither
    /// waits for it nor reads that it failed.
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
            // The player has done something since, so this answer may be out of date.
            else if (deeds != before) Look(what, request, onSuccess, onceAtATime);
            else onSuccess(answer);
        }, ignoreError: true, onFail: (_, _) => looks.Remove(what.Name), isLook: true);
    }

    void UpdateGIDData(GIDRequest request)
    {
        (request.GID, request.token, request.configVer, request.lang) = (UInfo.GID, AccessToken, configVersion, ConfigManager.language);
        request.rqTime = TimeUtils.Now.Ticks;
    }

    /// <summary>
    /// Handles the errors that have the same consequence for every request. Returns false when there is nothing left to do, or no
    /// answer.
    /// </summary>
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

    /// <summary>Tells the player that this game is too old for the server, and opens the page with a newer one.</summary>
    public void ShowGameVersionUpdadePopup(string? url) =>
        PlayerNotices.Instance?.SayFarewell(Localization.Get("client_upgrade_notify_desc"), () => PlayerNotices.Instance?.OpenPage(url),
            Localization.Get("client_upgrade_notify_title"));

    /// <summary>Tells the player that the server has newer tables. They are loaded at the next sign-in.</summary>
    public void ShowConfigVersionUpdatePopup() =>
        PlayerNotices.Instance?.SayFarewell(Localization.Get("config_upgrade_notify_desc"), RestartGame, Localization.Get("config_upgrade_notify_title"));

    /// <summary>Shows a message of the server and then ends the game.</summary>
    public void ShowPopupMessageAndQuit(string msg) => PlayerNotices.Instance?.SayFarewell(msg, World.Quit);

    static void DisplayerResponseMessage(ExDataBase response)
    {
        if (!string.IsNullOrEmpty(response.ErrorMessage)) ProcessErrorResponse(response);
    }

    /// <summary>Tells the player why a request was refused.</summary>
    public static void ProcessErrorResponse(ExDataBase response)
    {
        if (!response.IsOk) PlayerNotices.Instance?.SayError(TextOf(response));
    }

    /// <summary>Returns the text that explains a refusal: the one the server names or has written, or else the one for the error code.</summary>
    internal static string TextOf(ExDataBase? response)
    {
        if (response is null) return Localization.Get("NetworkError");
        if (response.ErrorMessage is not { Length: > 0 } message)
            return Localization.Get(Enum.GetName(response.ErrorCode) ?? ((int)response.ErrorCode).ToString());
        return Translate(message);
    }

    /// <summary>Returns the text that a message of the server names, or the message itself.</summary>
    public static string Translate(string message) => message.StartsWith(Translated, StringComparison.Ordinal) ? Localization.Get(message[Translated.Length..]) : message;

    /// <summary>
    /// Raised before newer account data is taken over. An answer that is held back until the player has seen it must be taken
    /// over now.
    /// </summary>
    public event Action? AccountChanging;

    public void TakeWhatIsHeldBack() => AccountChanging?.Invoke();

    /// <summary>
    /// Takes over the parts of the account in an answer and updates all views. Pass false for an answer that isn't new, because
    /// its time no longer holds.
    /// </summary>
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
