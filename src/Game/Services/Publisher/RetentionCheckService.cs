namespace WindingKeep.Services;

/// <summary>Counts the days on which the game was played, and reports each of them to the publisher.</summary>
public static class RetentionCheckService
{
    const string LatestLoginDateKey = "LATEST_DATE";

    /// <summary>Days since the first day of play.</summary>
    public static int Retention => Math.Max(0, (KTime.Today - KPlayerInfoRepo.FirstLoginDate).Days);

    public static void Refresh()
    {
        var (pool, today) = (KDataPool.Instance, KTime.DateToString(KTime.Today));
        var latest = pool.GetOrDefault<string>(LatestLoginDateKey);
        pool.Save(LatestLoginDateKey, today);
        if (latest is not null && string.CompareOrdinal(today, latest) <= 0) return;
        KPlayerInfoRepo.ActiveDays++;
        var telling = new WaitInit(new MainThreadAction(static () => new KRetentionLog(KPlayerInfoRepo.FirstLoginDate).Send()));
        // This record goes before all others of the day.
        if (telling.CanInvoke()) telling.Invoke();
        else telling.Schedule();
    }
}
