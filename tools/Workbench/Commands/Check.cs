using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Workbench.Checks;

namespace WindingKeep.Workbench.Commands;

sealed class Check : Command
{
    public override string Name => "check";
    public override string Usage => "";
    public override string Help => "reads all content as the game does; fails when a table is wrong, lists what is still to be drawn or written";

    public override int Run(Arguments arguments)
    {
        using var world = new World(resources: GameContent.Shared);
        using var scope = world.Enter();
        ConfigTables tables;
        try
        {
            tables = ConfigManager.Tables;
        }
        catch (InvalidDataException wrong)
        {
            Console.WriteLine(wrong.Message);
            return 1;
        }
        var (wrongs, missing) = (0, 0);
        foreach (var rule in ContentRule.All)
            foreach (var problem in rule.Find(tables, world.Resources))
            {
                Console.WriteLine((rule.MayBeMissing ? "missing  " : "WRONG    ") + problem);
                if (rule.MayBeMissing) missing++;
                else wrongs++;
            }
        Console.WriteLine($"{wrongs} wrong, {missing} still missing");
        return wrongs > 0 ? 1 : 0;
    }
}
