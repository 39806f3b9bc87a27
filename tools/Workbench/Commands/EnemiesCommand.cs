/*
 * Spawns one enemy of each configured kind on a grid, marks it by its number, runs the film and
 * saves one picture. Unlike the simpler drawings it needs a real battle, which Arena begins on a
 * board sized to the number of kinds. The exit code is 1 if the world logged errors.
 */
namespace WindingKeep.Workbench.Commands;

/// <summary>Draws every enemy in a real battle, hurt and marked in different ways, to compare them side by side.</summary>
sealed class EnemiesCommand : Command
{
    const int Columns = 7, RowsApart = 2;

    public override string Name => "enemies";
    public override string Usage => "OUT.png [--size WxH] [--after SECONDS] [--water]";
    public override string Help => "Draws all enemies side by side, hurt, slowed, burning and so on. --water floods the board.";

    public override int Run(Arguments arguments)
    {
        var output = arguments.Word(0, "OUT.png");
        var (width, height) = arguments.Size("size", 1080, 1920);
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, width, height);
        var kinds = ConfigManager.botConfigs.botConfigs;
        // Rounds up to full rows: 20 kinds need three rows of seven, and with RowsApart the board
        // is 6 by 7.
        var battle = Arena.Begin(world, new GridPos((kinds.Length + Columns - 1) / Columns * RowsApart, Columns), arguments.Has("water"));
        for (var i = 0; i < kinds.Length; i++)
        {
            // Cells count from 1: index 9 stands in row 4 and column 3.
            var bot = battle.SpawnBot(1000 * MathF.Pow(3, i % 8), 1, kinds[i].codeName, BLOCKTYPE.GATE1,
                new GridPos((1 + i / Columns) * RowsApart, 1 + i % Columns), battle.GetBattlefieldCtl()!, 0)!;
            bot._aiGroundUnit.Enabled = false;
            Mark(bot, i);
        }
        film.Run(arguments.Float("after", 1));
        film.Save(output);
        return world.Log.Errors > 0 ? 1 : 0;
    }

    /// <summary>
    /// The different divisors vary the mix of marks. Number 13 loses 60 % of its health (13 % 5 =
    /// 3), is slowed, gets NhanThemSt and burns. At most 80 % is taken here.
    /// </summary>
    static void Mark(BotController bot, int number)
    {
        bot.HurtReal(bot.GetMaxHp() * (number % 5) * 0.2f);
        if (number % 2 == 1) bot.Slow(number * 2, 60, 60, false);
        if (number % 3 == 1) bot.NhanThemSt(number * 2, 60, 60);
        if (number % 4 == 2) bot.SetPoison(1, 60);
        if (number % 5 == 3) bot.Burn(1, 60, 1, number % 2 == 0);
        if (number % 6 == 4) bot.SetShield(250);
        if (number % 7 == 5) bot.SetStunState(60, false);
    }
}
