using WindingKeep.Battle;
using WindingKeep.Engine;

namespace WindingKeep.Players;

/// <summary>Has understood that towers make the enemies' way longer: it thinks of a maze first and fills it bit by bit.</summary>
sealed class DecentPlayer(RandomSource ideas) : GreedyPlayer
{
    MazePlan? plan;

    protected override IReadOnlyList<BlockController> Grounds
    {
        get
        {
            plan ??= new MazePlan(Board, MostTowers, ideas);
            return plan.Cells.Exists(static c => !c.isStore) ? plan.Cells : Board.blocks;
        }
    }
}
