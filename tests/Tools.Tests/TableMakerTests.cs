/*
 * Runs the table maker on an empty temporary folder and compares each table it writes with the one
 * in the content folder, so that neither can change without the other.
 */
using WindingKeep.TableMaker;

namespace WindingKeep.Tests;

public class TableMakerTests
{
    [Fact]
    public void The_tables_of_the_game_are_what_the_maker_writes()
    {
        var folder = Directory.CreateTempSubdirectory("winding-keep-tables").FullName;
        try
        {
            // Calls the program's entry point in this process; the outer array holds its single
            // argument, the string array.
            typeof(TableText).Assembly.EntryPoint!.Invoke(null, [new[] { folder }]);
            var written = Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories);
            Assert.NotEmpty(written);
            foreach (var file in written)
                Assert.Equal(File.ReadAllText(Path.Combine(ContentFolder.Path, "Configs", Path.GetRelativePath(folder, file))), File.ReadAllText(file));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
