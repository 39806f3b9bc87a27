/*
 * Checks that stored player data survives damage and that a deleted file stays deleted. Each test
 * works in its own temporary folder, which Dispose removes once the test's world is gone.
 */
namespace WindingKeep.Tests;

public sealed class KDataPoolTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("pool").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>An unreadable date would otherwise count as 1970.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("abc")]
    [InlineData("null")]
    [InlineData("\"5\"")]
    public void What_cannot_be_read_any_more_begins_anew(string damaged)
    {
        var sdk = Directory.CreateDirectory(Path.Combine(folder, "data", "Sdk")).FullName;
        // Only the date is damaged. The session count beside it must still be read, so 4 becomes
        // session 5.
        File.WriteAllText(Path.Combine(sdk, "Data.txt"), Json.Write(new Dictionary<string, string> { ["CREATE_DATE"] = damaged, ["Session_Count"] = "4" }));
        var now = new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
        using var world = GameWorlds.Make();
        world.WallClock = () => now;
        PublisherEntrance.Of(world).Folder = folder;
        using var scope = world.Enter();
        Assert.Equal((3, 5), (KDataPool.Instance.GetOrDefault("CREATE_DATE", 3), KPlayerInfoRepo.SessionId));
        var begun = KPlayerInfoRepo.FirstLogInMillis;
        now = now.AddDays(1);
        // A day later the first login hasn't moved: it was set to the current time once and then
        // kept.
        Assert.Equal((KTime.CurrentTimeMillis() - KTime.MillisPerDay, begun), (begun, KPlayerInfoRepo.FirstLogInMillis));
    }

    [Fact]
    public void What_is_deleted_does_not_come_back_from_its_copy()
    {
        var file = new KFile(folder, "notes");
        file.Save("one");
        file.Append(" two");
        // The name leads to the same file with or without ".txt", and a new KFile sees what the
        // other one wrote.
        Assert.Equal("one two", new KFile(folder, "notes.txt").Load());
        file.Delete();
        Assert.Null(file.Load());
    }
}
