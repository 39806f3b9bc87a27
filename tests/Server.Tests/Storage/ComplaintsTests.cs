/*
 * Sends one complaint to a writer that throws and another to a path whose folder is gone, and
 * checks that the remaining output still gets it.
 */
namespace WindingKeep.Server.Tests;

public sealed class ComplaintsTests
{
    sealed class ClosedTerminal : StringWriter
    {
        public override void Write(string? value) => throw new IOException("Input/output error");
    }

    [Fact]
    public void Who_complains_is_heard_by_whoever_is_left_and_goes_on()
    {
        var folder = Directory.CreateTempSubdirectory("complaints");
        var path = Path.Combine(folder.FullName, "complaints.txt");
        new Desktop.Complaints(new ClosedTerminal(), path).WriteLine("no terminal");
        // The file's text has something before the message, so just its end is compared.
        Assert.EndsWith(" no terminal" + Environment.NewLine, File.ReadAllText(path), StringComparison.Ordinal);
        folder.Delete(recursive: true);
        var terminal = new StringWriter();
        new Desktop.Complaints(terminal, path).WriteLine("no disk");
        Assert.Equal("no disk" + Environment.NewLine, terminal.ToString());
    }
}
