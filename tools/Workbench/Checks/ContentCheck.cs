namespace WindingKeep.Workbench.Checks;

/// <summary>Reads all tables as the game does and checks them against every rule.</summary>
static class ContentCheck
{
    public static List<string> Find(Resources resources)
    {
        var files = new ConfigFiles(resources);
        ConfigTables tables;
        try
        {
            tables = ConfigTables.LoadConfigs(files, null);
        }
        catch (InvalidDataException wrong)
        {
            return [wrong.Message];
        }
        // The rules compare tables with each other, so all of them must be there.
        if (files.Missing.Count > 0) return [.. files.Missing.Select(name => $"The table {name} is missing: TableMaker writes it, and the next build takes it along")];
        return [.. ContentRule.All.SelectMany(rule => rule.Find(tables, resources))];
    }
}
