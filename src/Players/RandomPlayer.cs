namespace WindingKeep.Players;

/// <summary>Makes random moves, among them many that the game doesn't allow.</summary>
sealed class RandomPlayer(RandomSource moves) : ScriptedPlayer
{
    const int MostMoves = 40;

    public override bool Revives => moves.Next(2) == 0;

    public override IEnumerable<BattleRefusal> Moves()
    {
        for (var left = moves.Next(MostMoves); left > 0; left--)
        {
            Move();
            yield return BattleRefusal.None;
        }
    }

    void Move()
    {
        var (from, to) = (Any(Hand.Slots.All), Any(Hand.Slots.All));
        var board = Battle.GetBattlefieldCtl()!;
        switch (moves.Next(10))
        {
            case < 4: Hand.Summon(); break;
            case < 7 when from.isStore: HandDrops.Drop(from, Any(board.blocks)); break;
            case 7: HandDrops.Drop(from, to); break;
            case 8: Any(board.blocks).MergeTower(Any(board.blocks)); break;
            case 9 when Any(board.blocks)._towerController is { } tower: tower._itemController.RemoveItem(0); break;
        }
    }

    T Any<T>(IReadOnlyList<T> list) => list[moves.Next(list.Count)];

    public override void Answer(BattleOffer offer)
    {
        switch (offer)
        {
            case MerchantOffer merchant when merchant.Goods.Count > 0: merchant.Buy(Any(merchant.Goods)); break;
            case ForgeOffer forge: forge.Selected = moves.Next(Math.Max(1, forge.Row.Count)); break;
            case HatsOffer hats when moves.Next(4) > 0:
                hats.Shuffle();
                hats.Open(Any(hats.Hats));
                break;
            case BuffOffer boosts when moves.Next(4) > 0: boosts.Choose(Any(boosts.Choices)); break;
            case ChallengeOffer challenge when moves.Next(2) == 0: challenge.Accept(); break;
        }
        offer.Close();
    }
}
