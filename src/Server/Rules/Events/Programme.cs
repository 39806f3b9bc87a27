namespace WindingKeep.Server;

/// <summary>Brings to an account what the calendar has on, and takes away what is over, also when the player was away for weeks.</summary>
static class Programme
{
    /// <summary>Who has not cleared a chapter yet has other things to find out than what to buy.</summary>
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

    /// <param name="ended">Goes on when its round comes back: then the clock was ahead.</param>
    /// <param name="early">Begun by a clock that was ahead. It goes on when its time comes.</param>
    /// <param name="isWorthIt">Whether an event is for somebody who comes when its tasks are over already.</param>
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
            // A design has no times of its own, but knows for how long it stays open after its end.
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
