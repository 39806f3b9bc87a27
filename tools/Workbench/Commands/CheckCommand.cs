using WindingKeep.Workbench.Checks;

namespace WindingKeep.Workbench.Commands;

sealed class CheckCommand : Command
{
    public override string Name => "check";
    public override string Usage => "";
    public override string Help =>
        "reads all content as the game does; names what is wrong in a table and what is not written, drawn or heard, and which screen or popup does not open";

    public override int Run(Arguments arguments)
    {
        var problems = ContentCheck.Find(GameContent.Shared);
        // Screens and popups are left out while a table is broken, because then none of them opens.
        if (problems.Count == 0) problems.AddRange(OpeningCheck.Find(GameContent.Shared));
        foreach (var problem in problems) Console.WriteLine(problem);
        Console.WriteLine($"{problems.Count} wrong");
        return problems.Count > 0 ? 1 : 0;
    }
}
