namespace WindingKeep.Server;

/// <summary>Adds the events that the calendar has begun to an account, and removes those that are over, even after weeks without a visit.</summary>
static class Programme
{
    /// <summary>
    /// Brings all kinds of events up to date. Players who haven't cleared a chapter yet get no patrons, which are only about buying.
    /// </summary>
    public static void BringUpToDate(Visit visit)
    {
        Unclaimed.Send(visit);
        var (account, plan, gid, ended, early) = (visit.Account, ConfigManager.programmeConfig, visit.Account.GID, visit.Player.Ended, visit.Player.Early);
        Renew(visit, account.ListEvents!, ref ended.Festival, ref early.Festival, plan.Festivals, design => new GamerEventData(design) { GID = gid }, HasMoneyLeft);
        Renew(visit, account.ListDapTrungEvents!, ref ended.House, ref early.House, plan.Eggs, design => new GamerDapTrungEventData(design) { GID = gid }, HasHammersLeft);
        Renew(visit, account.ListPurchaseEvents!, ref ended.Patron, ref early.Patron, account.pocketMoney!.IsOff || account.GetHighestChapter() == 0 ? [] : plan.Patrons,
            design => new GamerPurchaseEventData(design) { GID = gid });
        Renew(visit, account.ListManulOffers!, ref ended.Workshop, ref early.Workshop, plan.Workshops, design => new GamerManualOfferStoreData(design) { GID = gid });
        List<GamerBattlePassData> passes = account.BattlePass is { } pass ? [pass] : [];
        Renew(visit, passes, ref ended.Pass, ref early.Pass, plan.Passes, design => new GamerBattlePassData(design) { GID = gid }, static _ => true);
        account.BattlePass = passes.LastOrDefault();

        bool HasMoneyLeft(ServerEventConfig design) => account.GetVPQuantity(design.VPName) > 0;
        bool HasHammersLeft(ServerDapTrungEventConfig design) => account.GetVPQuantity(design.VPName) > 0;
    }

    /// <summary>Brings the open events of one kind up to date.</summary>
    /// <param name="ended">The event that was removed last. It goes on when its round comes back, which happens when the clock was ahead.</param>
    /// <param name="early">An event that was begun while the clock was ahead. It goes on when its time comes.</param>
    /// <param name="isWorthIt">Whether an event whose tasks are already over is still of use to the player.</param>
    static void Renew<TDesign, T>(Visit visit, List<T> open, ref T? ended, ref T? early, List<RegularEvent<TDesign>> plans,
        Func<TDesign, T> begin, Func<TDesign, bool>? isWorthIt = null)
        where TDesign : LiveEvent where T : TDesign
    {
        ended = open.FindLast(live => live.GetTimeEndDoiThuong() <= visit.Now) ?? ended;
        early = open.Find(live => live.STime > visit.Now) ?? early;
        if (open.RemoveAll(live => !live.IsOpen(visit.Now)) > 0) visit.HasTurned = true;
        foreach (var plan in plans)
        {
            var round = Rounds.At(visit.Now, plan.Every, plan.Begins);
            var (id, design, begins) = ($"{plan.Name}_{round}", plan.Designs[Math.Abs(round % plan.Designs.Count)], Rounds.Begin(round, plan.Every, plan.Begins));
            var ends = begins.AddDays(plan.Days);
            // A design has no dates of its own, but the difference between its times says how long it stays open after its end.
            var closes = ends + (design.GetTimeEndDoiThuong() - design.ETime);
            if (visit.Now >= closes || visit.Now >= ends && isWorthIt?.Invoke(design) != true || open.Exists(live => live.ID == id)) continue;
            var next = ended?.ID == id ? ended : early?.ID == id ? early : begin(design);
            if (next == ended) ended = null;
            if (next == early) early = null;
            (next.ID, next.STime, next.ETime) = (id, begins, ends);
            open.Add(next);
            visit.HasTurned = true;
        }
    }
}
