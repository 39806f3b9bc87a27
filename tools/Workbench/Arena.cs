using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Engine;

namespace WindingKeep.Workbench;

/// <summary>A battle on an empty meadow, with a gate in the first corner and the base in the last, for whoever is put on it.</summary>
static class Arena
{
    public static BattleController Begin(World world, GridPos size)
    {
        world.Create<BattleUserInfor>();
        var battle = world.Create<BattleController>();
        battle.EnableMainGame();
        battle.IsInWave = true;
        var board = battle.GetBattlefieldCtl()!;
        board.SetUpGeneral(size, [new() { type = BLOCKTYPE.GATE1, pos = [new(1, 1)] }, new() { type = BLOCKTYPE.END, pos = [new(size.x, size.y)] }], default);
        board.CachePath(new WaveInfor([new BotGateInfor { type = BLOCKTYPE.GATE1, num = 1 }]));
        world.Camera.Size = Math.Max(size.x, size.y * Canvas.Height / Canvas.Width) / 2f + 0.5f;
        world.Camera.Position = new((size.x + 1) / 2f, 0, (size.y + 1) / 2f);
        foreach (var block in board.blocks)
            block.Object.Add<Sprite>(s => s.Sorting = SortingLayer.Ground)
                .SetPicture("tiles/path", "meadow", (block.postion.x + block.postion.y) % 2 == 0 ? "light" : "neutral");
        return battle;
    }
}
