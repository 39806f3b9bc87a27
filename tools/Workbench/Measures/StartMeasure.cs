namespace WindingKeep.Workbench.Measures;

/// <summary>
/// Measures the start of the real program until its first picture and until its main screen, and for comparison a program that only opens a
/// window. Needs a display and the built game.
/// </summary>
sealed class StartMeasure : Measure
{
    const int Tries = 9;

    public override void Run(Action<string, double> report)
    {
        var program = Path.Combine(Environment.CurrentDirectory, "out", "game", OperatingSystem.IsWindows() ? "WindingKeep.exe" : "WindingKeep");
        if (!File.Exists(program)
            || OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null)
        {
            Console.Error.WriteLine("start.* needs a display and the game built by ./play --build: left out");
            return;
        }
        var folder = Directory.CreateTempSubdirectory("winding-keep-bench");
        AcceptTerms(folder.FullName);
        (string Name, string Option, List<double> Times)[] starts =
            [("start.first_frame_ms", "--time-first-picture", []), ("start.to_main_ms", "--time-main-screen", []), ("start.empty_window_ms", "--time-empty-window", [])];
        // In turns, because the speed of a machine changes from one second to the next.
        for (var i = 0; i < Tries; i++)
            foreach (var (_, option, times) in starts) times.Add(Start(program, option, folder.FullName));
        folder.Delete(recursive: true);
        foreach (var (name, _, times) in starts) report(name, Median(times));
    }

    static double Start(string program, string option, string folder)
    {
        var start = new ProcessStartInfo(program, option) { RedirectStandardOutput = true, Environment = { ["WINDING_KEEP_DATA"] = folder } };
        using var process = Process.Start(start)!;
        var said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return double.Parse(said);
    }

    /// <summary>The game asks a newcomer to accept the terms, and nobody is there to answer.</summary>
    static void AcceptTerms(string folder)
    {
        var settings = new Settings(Path.Combine(folder, "settings"));
        settings.Set("TOS", 1);
        settings.Flush();
    }
}
