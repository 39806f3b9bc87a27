using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Engine;

namespace WindingKeep.Workbench;

/// <summary>A battle on an empty meadow, with a gate in the first corner and the base in the last, for whoever is put on it.</summary>
static class Arena
{
    /// <summary>Where wanted, all the land between them is under water.</summary>
    public static BattleController Begin(World world, GridPos size, bool isFlooded = false)
    {
        world.Create<BattleUserInfor>();
        var battle = world.Create<BattleController>();
        battle.EnableMainGame();
        battle.IsInWave = true;
        battle._battleGround.SetChapterBg(ConfigManager.GetMapNameForChapter(0), size);
        var board = battle.GetBattlefieldCtl()!;
        board.SetUpGeneral(size, [.. Layout(size, isFlooded)], ConfigManager.chapterConfigs.Find(0)!.visualChapterInfor);
        if (!isFlooded) board.CachePath(new WaveInfor([new BotGateInfor { type = BLOCKTYPE.GATE1, num = 1 }]));
        world.Create<BattlefieldVisual>();
        return battle;
    }

    static IEnumerable<BoardInfor> Layout(GridPos size, bool isFlooded)
    {
        yield return new BoardInfor { type = BLOCKTYPE.GATE1, pos = [new(1, 1)] };
        yield return new BoardInfor { type = BLOCKTYPE.END, pos = [new(size.x, size.y)] };
        if (!isFlooded) yield break;
        for (var x = 1; x <= size.x; x++)
            for (var y = 1; y <= size.y; y++) yield return new BoardInfor { type = BLOCKTYPE.WATER, pos = [new(x, y)] };
    }
}
