using WindingKeep.Configuration;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Checks;

/// <summary>Reads all tables as the game does and holds every rule against them.</summary>
static class ContentCheck
{
    /// <summary>What is merely missing fails nothing: the game shows a tile, a key or nothing in its place.</summary>
    public sealed record Problem(string Text, bool IsMissing);

    public static List<Problem> Find(Resources resources)
    {
        var files = new ConfigFiles(resources);
        ConfigTables tables;
        try
        {
            tables = ConfigTables.Read(files, null);
        }
        catch (InvalidDataException wrong)
        {
            return [new Problem(wrong.Message, false)];
        }
        // The rules look from one table into others, so all must be there.
        if (files.Missing.Count > 0) return [.. files.Missing.Select(name => new Problem($"The table {name} is missing", false))];
        return [.. ContentRule.All.SelectMany(rule => rule.Find(tables, resources).Select(text => new Problem(text, rule.MayBeMissing)))];
    }
}
