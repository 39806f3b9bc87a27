namespace WindingKeep.Players;

/// <summary>
/// Plays like a decent newcomer: summons as many towers as it can pay for, puts them where the enemies walk past them
/// longest, merges when the board is full, and gives items to the strongest. A careless one never builds in the enemies' way.
/// </summary>
class GreedyPlayer(bool isCareless = false) : ScriptedPlayer
{
    protected const int MostTowers = 13;
    const int FirstTowers = 6;
    const float DearestItem = 0.4f;

    readonly Exposure exposure = new(buildsMazes: !isCareless);

    protected static BattlefieldController Board => Battle.GetBattlefieldCtl()!;
    protected static List<TowerController> Towers => Board._listTowerController._lisTowerController;
    static int Wanted => Math.Min(MostTowers, FirstTowers + Battle._waveController.stageNum);

    public override IEnumerable<BattleRefusal> Moves()
    {
        do
        {
            while (Hand.Summon() == BattleRefusal.None) yield return BattleRefusal.None;
            while (UseItem() || MergeInHand()) yield return BattleRefusal.None;
            yield return BattleRefusal.None;
        }
        while (PlaceTower());
        foreach (var move in UseBoostedCells()) yield return move;
    }

    /// <summary>Lets strong towers change places with weaker ones that stand on a boosted cell.</summary>
    static IEnumerable<BattleRefusal> UseBoostedCells()
    {
        foreach (var strong in Towers.OrderByDescending(static t => t._level).ToList())
        {
            if (strong.blockController is not { } from || Boost(from) > 0) continue;
            if (Board.blocks.FindAll(b => Boost(b) > 0 && b._towerController is { } weak && weak._level < strong._level).MaxBy(Boost) is { } boosted)
                yield return boosted.MergeTower(from);
        }
    }

    static float Boost(BlockController cell)
    {
        var boosts = cell.buffBlockAuraStats;
        return boosts.GetValueOrDefault(TypeStats.ATK) + boosts.GetValueOrDefault(TypeStats.SPEED) + boosts.GetValueOrDefault(TypeStats.RANGE) / 2;
    }

    static bool MergeInHand()
    {
        // While there are few towers, two are worth more than a merged one.
        if (Towers.Count + Hand.listInventory.Count <= Wanted) return false;
        foreach (var slot in Held)
            if (slot.Tower is not null && Held.FirstOrDefault(other => HandDrops.CanMerge(slot, other)) is { } equal) return HandDrops.Drop(slot, equal) == BattleRefusal.None;
        return false;
    }

    bool PlaceTower()
    {
        if (Held.Where(static s => s.Tower is not null).MaxBy(static s => s.Tower!._towerlevel) is not { } best) return false;
        var tower = best.Tower!;
        if (Towers.Count >= Wanted)
        {
            if (Board.blocks.Find(b => b.CanMerge(tower._towereInfor, tower._towerlevel)) is { } equal) return HandDrops.Drop(best, equal) == BattleRefusal.None;
            if (MergeOnBoard()) return true;
            if (Hand.HasRoom) return false;
        }
        return PlaceFor(tower._towereInfor, tower._towerlevel) is { } cell && HandDrops.Drop(best, cell) == BattleRefusal.None;
    }

    protected virtual BlockController? PlaceFor(TowerInfor tower, TOWERLEVEL level) => PlaceFor(tower, level, Board.blocks);

    protected BlockController? PlaceFor(TowerInfor tower, TOWERLEVEL level, IReadOnlyList<BlockController> cells) => exposure.BestCell(Board, cells, tower, level);

    static bool MergeOnBoard()
    {
        foreach (var cell in Board.blocks)
            if (cell._towerController is { } tower && Board.blocks.Find(b => b != cell && b.CanMerge(tower._infor, tower._level)) is { } equal)
                return equal.MergeTower(cell) == BattleRefusal.None;
        return false;
    }

    static bool UseItem()
    {
        foreach (var slot in Held)
        {
            if (slot.Item is null) continue;
            if (Held.FirstOrDefault(other => other.Item is not null && HandDrops.CanMerge(slot, other)) is { } equal) return HandDrops.Drop(slot, equal) == BattleRefusal.None;
            foreach (var tower in Towers.OrderByDescending(static t => t._level))
                if (HandDrops.Drop(slot, tower.blockController!) == BattleRefusal.None) return true;
        }
        return false;
    }

    public override void Answer(BattleOffer offer)
    {
        switch (offer)
        {
            case MerchantOffer merchant:
                foreach (var good in merchant.Goods)
                    if (good.Price <= Battle._goldController.currentGold * DearestItem) merchant.Buy(good);
                break;
            case ForgeOffer forge:
                forge.Selected = forge.Row.Select(static (item, place) => (item, place)).OrderByDescending(static r => Worth(r.item)).Select(static r => r.place).FirstOrDefault();
                break;
            case HatsOffer hats:
                hats.Shuffle();
                hats.Open(hats.Hats[0]);
                break;
            case BuffOffer boosts:
                boosts.Choose(boosts.Choices[Battle._waveController.stageNum % boosts.Choices.Count]);
                break;
            case ChallengeOffer { Kind: EventTypeNum.MobSpeedChallenge or EventTypeNum.MobHpChallenge } challenge
                when Battle.bloodController.CurrentBlood == Battle.bloodController.MaxBlood:
                challenge.Accept();
                break;
        }
        offer.Close();
    }

    private protected override List<GridPos> PlanRocks(RockPlan plan, int rocks) => isCareless ? plan.Guess(rocks) : plan.Search(rocks, isPatient: false);

    static int Worth(ItemType item) => item.level * 2 + (item.type == ITEMTYPE.item_up_star ? 1 : 0);
}
