using WindingKeep.Workbench.Checks;

namespace WindingKeep.Workbench.Commands;

sealed class CheckCommand : Command
{
    public override string Name => "check";
    public override string Usage => "";
    public override string Help =>
        "Reads all content as the game does. Prints errors in tables, missing texts, pictures and sounds, and screens and popups that do not open.";

    public override int Run(Arguments arguments)
    {
        var problems = ContentCheck.Find(GameContent.Shared);
        // Screens and popups are left out while a table is broken, because then none of them opens.
        if (problems.Count == 0) problems.AddRange(OpeningCheck.Find(GameContent.Shared));
        foreach (var problem in problems) Console.WriteLine(problem);
        Console.WriteLine($"{problems.Count} problems in the content");
        return problems.Count > 0 ? 1 : 0;
    }
}
