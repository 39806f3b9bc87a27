/*
 * Checks that settings survive on disk, by writing them with one Settings object and reading them
 * with a new one, so that nothing can come from memory. Each test has its own temporary folder,
 * which Dispose deletes.
 */
namespace WindingKeep.Tests;

public sealed class StorageTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("winding-keep-test");

    /// <summary>
    /// The folder "saved" does not exist at first, so Settings has to make it. The property also
    /// hides the class of the same name, which is why that class is written with its namespace
    /// below.
    /// </summary>
    string File => Path.Combine(folder.FullName, "saved", "settings");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void Settings_come_back_and_tell_upper_from_lower_case()
    {
        var settings = new Settings(File);
        settings.Set("language", "Arabic");
        // The value holds the characters that could upset a file of lines: an equals sign, a line
        // break, a hash, and a literal %0A that must not come back as a line break.
        settings.Set("Language", "a=b\nc%0A#");
        settings.Set("volume", 0.1f);
        settings.Set("plays", 7);
        settings.Set("gone", 1);
        settings.Delete("gone");
        settings.Flush();

        var again = new Settings(File);
        Assert.Equal(("Arabic", "a=b\nc%0A#"), (again.GetString("language"), again.GetString("Language")));
        Assert.Equal((0.1f, 7, -1), (again.GetFloat("volume"), again.GetInt("plays"), again.GetInt("gone", -1)));
        Assert.False(again.Has("gone"));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, System.IO.File.GetUnixFileMode(File));
    }

    [Fact]
    public void Lines_that_a_player_adds_at_the_end_count()
    {
        var settings = new Settings(File);
        settings.Set("plays", 1);
        settings.Flush();
        // The line ends in the Windows manner, and the carriage return must not become part of the
        // value.
        System.IO.File.AppendAllText(File, "SERVER_URL=http://keep.example/game\r\n");
        var again = new Settings(File);
        Assert.Equal((1, "http://keep.example/game"), (again.GetInt("plays"), again.GetString("SERVER_URL")));
    }

    /// <summary>
    /// The second flush leaves the state with 1 as the one before. Even "plays=9", a whole line, is
    /// not taken for a whole file, so the answer is 1 and neither 9 nor 2.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("plays=")]
    [InlineData("plays=9\n")]
    public void A_file_cut_short_gives_way_to_the_one_before(string torn)
    {
        var settings = new Settings(File);
        settings.Set("plays", 1);
        settings.Flush();
        settings.Set("plays", 2);
        settings.Flush();
        System.IO.File.WriteAllText(File, torn);
        Assert.Equal(1, new Settings(File).GetInt("plays"));
    }
}
