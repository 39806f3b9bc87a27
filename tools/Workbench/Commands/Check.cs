/*
 * Lists the problems that ContentCheck finds in the shared content, marked as missing or wrong,
 * and returns 1 only if at least one is wrong; missing things alone are printed and counted but
 * leave the result at 0.
 */
using WindingKeep.Core;
using WindingKeep.Workbench.Checks;

namespace WindingKeep.Workbench.Commands;

sealed class Check : Command
{
    public override string Name => "check";
    public override string Usage => "";
    public override string Help => "reads all content as the game does; fails when a table is wrong, lists what is still to be drawn or written";

    public override int Run(Arguments arguments)
    {
        var problems = ContentCheck.Find(GameContent.Shared);
        foreach (var problem in problems) Console.WriteLine((problem.IsMissing ? "missing  " : "WRONG    ") + problem.Text);
        var missing = problems.Count(p => p.IsMissing);
        Console.WriteLine($"{problems.Count - missing} wrong, {missing} still missing");
        return problems.Count > missing ? 1 : 0;
    }
}
