/*
 * Turns plain calls into records: every reporting method of DWHLog either hands over to another
 * overload or constructs a record and calls its Send in the same expression. The overloads with
 * maxPassedLevel first go through After, because a record copies the player's state while it is
 * being constructed. The records get null for currentLevel, which leaves that key out of their
 * JSON. Constructing some records already changes stored totals, so a call must stand for one real
 * happening. DwhLogCache and DwhSimplifyLog hand out the same instance as DWHLog.Instance.
 */
namespace WindingKeep.Services;

/// <summary>
/// Everything that can be reported, without the need to know the records. maxPassedLevel also updates the highest level that the
/// player has passed.
/// </summary>
public interface ILog
{
    void ActionLog(string actionName);
    void AdsLog(AdType type, string adWhere);
    void AdsLog(int maxPassedLevel, AdType type, string adWhere);
    /// <summary>
    /// A negative adRev is reported as 0. The nullable texts are left out of the JSON when they are
    /// null.
    /// </summary>
    void AdsLog(AdType type, string adWhere, string? adPrecision, string? adCountry, double adRev, string? adNetwork, string? adMediation);
    /// <summary>
    /// The priority is the position of the step, counted from 0. Step 2 counts as in order only if
    /// step 1 of the same funnelName has been stored on this device.
    /// </summary>
    void FunnelLog(string funnelName, string action, int priority);
    void FunnelLog(int maxPassedLevel, string funnelName, string action, int priority);
    void InAppLog(string productId, string currencyCode, decimal localPrice, string transactionId, string? purchaseToken, string where);
    /// <summary>
    /// The duration is in whole seconds. A Pass or Fail may go out as its replay variant, which the
    /// record decides when it is sent.
    /// </summary>
    void LevelLog(int level, int duration, int wave, string difficulty, LevelStatus status);
    void LevelLog(int level, TimeSpan duration, int wave, string difficulty, LevelStatus status);
    void PropertyLog(string name, string value, int priority);
    void PropertyLog(int maxPassedLevel, string name, string value, int priority);
    /// <summary>
    /// The direction lies in flowType and not in the sign of the amount: a negative amount is
    /// reported as 0.
    /// </summary>
    void ResourceLog(FlowType flowType, string itemType, string itemId, string currency, long amount);
    void ResourceLog(int maxPassedLevel, FlowType flowType, string itemType, string itemId, string currency, long amount);
    void SessionLog(int sessionTime, string gameMode);
    void SessionLog(TimeSpan sessionTime, string gameMode);
    void SessionLog(int maxPassedLevel, int sessionTime, string gameMode);
    void SessionLog(int maxPassedLevel, TimeSpan sessionTime, string gameMode);
}

/// <summary>Creates and sends a record for each call. The game itself uses <see cref="KorvanTarvikSDKInit"/>.</summary>
public sealed class DWHLog : ILog
{
    public static DWHLog Instance { get; } = new();

    /// <summary>
    /// Must run before the record is constructed, since the field initialisers of BaseKorvanLog
    /// read MaxPassedLevel. In After(7).FunnelLog(...) the assignment comes first, and only then is
    /// the record created that reads the level.
    /// </summary>
    static DWHLog After(int maxPassedLevel)
    {
        KPlayerInfoRepo.MaxPassedLevel = maxPassedLevel;
        return Instance;
    }

    /// <summary>Does nothing: single presses aren't reported.</summary>
    public void ActionLog(string actionName) { }

    public void AdsLog(AdType type, string adWhere) => AdsLog(type, adWhere, null, null, 0, null, null);

    public void AdsLog(int maxPassedLevel, AdType type, string adWhere) => After(maxPassedLevel).AdsLog(type, adWhere);

    /// <summary>
    /// The two nulls are currentLevel and adLtv. Without an adLtv the stored value stays as it is,
    /// and the record keeps the one that its base class read. Note that adRev comes after the
    /// network and mediation in the constructor.
    /// </summary>
    public void AdsLog(AdType type, string adWhere, string? adPrecision, string? adCountry, double adRev, string? adNetwork, string? adMediation) =>
        new KAdLog(type, adWhere, adPrecision, adCountry, adNetwork, adMediation, null, adRev, null).Send();

    /// <summary>
    /// Uses the unfiltered record, so steps that are repeated or out of order are sent too, with a
    /// note in the log.
    /// </summary>
    public void FunnelLog(string funnelName, string action, int priority) => new KFunnelLog(funnelName, action, priority, null).Send();

    public void FunnelLog(int maxPassedLevel, string funnelName, string action, int priority) => After(maxPassedLevel).FunnelLog(funnelName, action, priority);

    /// <summary>
    /// Constructing the record enters the price in the player's purchase totals, so call this once
    /// per purchase. The constructor takes price and currency in the opposite order.
    /// </summary>
    public void InAppLog(string productId, string currencyCode, decimal localPrice, string transactionId, string? purchaseToken, string where) =>
        new KInAppLog(productId, localPrice, currencyCode, where, transactionId, purchaseToken, null).Send();

    public void LevelLog(int level, int duration, int wave, string difficulty, LevelStatus status) => LevelLog(level, TimeSpan.FromSeconds(duration), wave, difficulty, status);

    public void LevelLog(int level, TimeSpan duration, int wave, string difficulty, LevelStatus status) => new KLevelLog(level, difficulty, status, duration, wave).Send();

    public void PropertyLog(string name, string value, int priority) => new KPropertyLog(name, value, priority, null).Send();

    public void PropertyLog(int maxPassedLevel, string name, string value, int priority) => After(maxPassedLevel).PropertyLog(name, value, priority);

    public void ResourceLog(FlowType flowType, string itemType, string itemId, string currency, long amount) =>
        new KResourceLog(flowType, itemType, itemId, currency, amount, null).Send();

    public void ResourceLog(int maxPassedLevel, FlowType flowType, string itemType, string itemId, string currency, long amount) =>
        After(maxPassedLevel).ResourceLog(flowType, itemType, itemId, currency, amount);

    public void SessionLog(int sessionTime, string gameMode) => SessionLog(TimeSpan.FromSeconds(sessionTime), gameMode);

    /// <summary>
    /// Constructing the record adds the time to the stored total of gameMode, so pass only the time
    /// since the last report and not a running sum.
    /// </summary>
    public void SessionLog(TimeSpan sessionTime, string gameMode) => new KSessionLog(gameMode, sessionTime, null).Send();

    public void SessionLog(int maxPassedLevel, int sessionTime, string gameMode) => After(maxPassedLevel).SessionLog(sessionTime, gameMode);

    public void SessionLog(int maxPassedLevel, TimeSpan sessionTime, string gameMode) => After(maxPassedLevel).SessionLog(sessionTime, gameMode);
}

/// <summary><see cref="DWHLog"/> under its older names.</summary>
public static class DwhLogCache
{
    public static ILog Instance => DWHLog.Instance;
}

public static class DwhSimplifyLog
{
    public static ILog Instance => DWHLog.Instance;
}
