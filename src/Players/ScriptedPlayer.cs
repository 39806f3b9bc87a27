namespace WindingKeep.Players;

/// <summary>A player without hands. It plays battles by the same operations that are open to a player's fingers.</summary>
public abstract class ScriptedPlayer
{
    public static readonly string[] Kinds = ["decent", "greedy", "careless", "random", "none"];

    public static ScriptedPlayer Create(string kind, ulong seed) => kind switch
    {
        "decent" => new DecentPlayer(new RandomSource(seed)),
        "greedy" => new GreedyPlayer(),
        "careless" => new GreedyPlayer(isCareless: true),
        "random" => new RandomPlayer(new RandomSource(seed)),
        "none" => new IdlePlayer(),
        _ => throw new ArgumentException($"There is no player {kind}"),
    };

    protected static BattleController Battle => BattleController.Instance!;
    protected static ListInventory Hand => Battle._listInventory;
    protected static IEnumerable<HandSlot> Held => Hand.Slots.All.Where(static s => s.isStore);

    /// <summary>Makes the moves between two waves, one at a time, so that an opponent who watches can follow.</summary>
    public abstract IEnumerable<BattleRefusal> Moves();

    public void Prepare()
    {
        foreach (var _ in Moves()) { }
    }

    public abstract void Answer(BattleOffer offer);

    /// <summary>Places the rocks in a mode that is played with rocks.</summary>
    public void LayRocks(RandomSource ideas)
    {
        if (Hand.stoneStack is not { num: var rocks }) return;
        foreach (var cell in PlanRocks(new RockPlan(Battle.GetBattlefieldCtl()!, Battle.Mode!.OwnWave!, ideas), rocks))
            HandDrops.Drop(Held.First(static s => s.Stones is not null), Battle._battleGround.GetBlockControllerFromPos(cell.x, cell.y)!);
    }

    private protected virtual List<GridPos> PlanRocks(RockPlan plan, int rocks) => plan.Guess(rocks);

    public virtual bool Revives => false;
}

/// <summary>Starts every wave and does nothing else.</summary>
sealed class IdlePlayer : ScriptedPlayer
{
    public override IEnumerable<BattleRefusal> Moves() => [];

    public override void Answer(BattleOffer offer) => offer.Close();

    private protected override List<GridPos> PlanRocks(RockPlan plan, int rocks) => [];
}
