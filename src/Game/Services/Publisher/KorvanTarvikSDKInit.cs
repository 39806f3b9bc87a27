/*
 * Starts the publisher's services after a sign-in and turns game events into records that are
 * sent. Init runs Begin as a routine, which waits for the data pool, sets the account and calls
 * KorvanMain.Init; NoteFirstLogin then runs when the start has succeeded. The log methods build
 * and send a record only if KorvanMain.InitComplete is true, and otherwise drop the event, so
 * nothing is made up for later.
 */
namespace WindingKeep.Services;

/// <summary>
/// Reports to the publisher what happens in the game. Calls are ignored until the services have started, shortly after the
/// sign-in.
/// </summary>
public static class KorvanTarvikSDKInit
{
    public const string ChapterProgressFunnel = "WinChapterProgress", IAPPurchaseFunnel = "InAppPurchase";
    const string FirstLogin = "isFirstLogin";
    /// <summary>Lets the main screen appear before anything is read for the services.</summary>
    const float SecondsToArrive = 1;

    /// <summary>The highest chapter that was cleared.</summary>
    static int Passed => UserInfo.Current.GetHighestClearChapter();

    public static void Init(GameClient client) => client.StartRoutine(Begin(client));

    static IEnumerator<Wait> Begin(GameClient client)
    {
        // Taken before the waits, so the account stays the one that signed in even if UInfo
        // changes meanwhile.
        var player = client.UInfo.GID;
        yield return Wait.Real(SecondsToArrive);
        var pool = KDataPool.Instance;
        yield return Wait.Until(() => pool.IsLoaded);
        KPlayerInfoRepo.AccountID = player.ToString();
        // Only the first attempt subscribes. After a failed start the handlers are still attached,
        // and adding them again would run them twice when a later attempt succeeds.
        if (KorvanMain.InitState == ExecState.NotStarted)
        {
            KorvanMain.OnInitComplete += NoteFirstLogin;
            KorvanMain.OnInitComplete += CorePopupForceUpdate.OnInitComplete;
        }
        KorvanMain.Init();
    }

    static void NoteFirstLogin()
    {
        var (account, settings) = (UserInfo.Current, World.Current.Settings);
        // Goes on only for a new player: no chapter cleared, the first tutorial entry missing or
        // at step 1 or lower, and the flag not yet set. An entry at step 2 ends it here.
        if (Passed != 0 || account.tutorialInfors?.infor is [{ step: > 1 }, ..] || settings.GetInt(FirstLogin) != 0) return;
        settings.Set(FirstLogin, 1);
        FunnelLog(0, ChapterProgressFunnel, "login_done", 0);
    }

    public static void FunnelLog(int maxPassedLevel, string funnelName, string action, int priority)
    {
        // The record carries the level after the highest passed one: with 4 passed, it says 5.
        if (KorvanMain.InitComplete) new KFunnelLog(funnelName, action, priority, maxPassedLevel + 1).Send();
    }

    public static void FunnelLog(string funnelName, string action, int priority) => FunnelLog(Passed, funnelName, action, priority);

    public static void LevelLog(int level, double duration, int wave, string difficulty, LevelStatus status)
    {
        if (KorvanMain.InitComplete) new KLevelLog(level, difficulty, status, TimeSpan.FromSeconds(duration), wave).Send();
    }

    public static void InappLog(string productId, string currencyCode, decimal price, string transactionId, string? purchaseToken, int currentLevel, string where)
    {
        if (KorvanMain.InitComplete) new KInAppLog(productId, price, currencyCode, where, transactionId, purchaseToken, currentLevel).Send();
    }

    public static void AdsLog(AdType type, string adWhere, string? adPrecision, string? adCountry, string? adNetwork,
        string? adMediation, int currentLevel, double adRev, double? adLtv)
    {
        if (KorvanMain.InitComplete) new KAdLog(type, adWhere, adPrecision, adCountry, adNetwork, adMediation, currentLevel, adRev, adLtv).Send();
    }

    public static void ResourceLog(int maxPassedLevel, FlowType flowType, string itemType, string itemId, string currency, long amount)
    {
        if (KorvanMain.InitComplete) new KResourceLog(flowType, itemType, itemId, currency, amount, maxPassedLevel + 1).Send();
    }

    /// <summary>Reports what the player has spent. Ignores an amount of 0.</summary>
    public static void Spent(string itemType, string itemId, string currency, long amount)
    {
        if (amount > 0) ResourceLog(Passed, FlowType.Sink, itemType, itemId, currency, amount);
    }

    /// <summary>
    /// Drops 0 and negative amounts, as Spent does, and otherwise reports the amount as a Source
    /// flow.
    /// </summary>
    public static void Gained(string itemType, string itemId, string currency, long amount)
    {
        if (amount > 0) ResourceLog(Passed, FlowType.Source, itemType, itemId, currency, amount);
    }

    /// <summary>Reports how long a battle of a mode took.</summary>
    public static void SessionLog(string gameMode, double seconds)
    {
        if (KorvanMain.InitComplete) new KSessionLog(gameMode, TimeSpan.FromSeconds(seconds), Passed + 1).Send();
    }
}
