namespace WindingKeep.Workbench.Measures;

/// <summary>
/// Measures the start of the real program until its first picture and until its main screen, and for comparison a program that only opens a
/// window. Needs a display and the built game.
/// </summary>
sealed class StartMeasure : Measure
{
    const int Tries = 5;

    public override void Run(Action<string, double> report)
    {
        var program = Path.Combine(Environment.CurrentDirectory, "out", "game", OperatingSystem.IsWindows() ? "WindingKeep.exe" : "WindingKeep");
        if (!File.Exists(program)
            || OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null)
        {
            Console.Error.WriteLine("start.* needs a display and the game built by ./play --build: left out");
            return;
        }
        report("start.first_frame_ms", Start(program, "--time-first-picture"));
        report("start.to_main_ms", Start(program, "--time-main-screen"));
        report("start.empty_window_ms", Start(program, "--time-empty-window"));
    }

    static double Start(string program, string option)
    {
        var folder = Directory.CreateTempSubdirectory("winding-keep-bench");
        AcceptTerms(folder.FullName);
        var times = new List<double>();
        for (var i = 0; i < Tries; i++)
        {
            var start = new ProcessStartInfo(program, option) { RedirectStandardOutput = true, Environment = { ["WINDING_KEEP_DATA"] = folder.FullName } };
            using var process = Process.Start(start)!;
            var said = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            times.Add(double.Parse(said));
        }
        folder.Delete(recursive: true);
        return Median(times);
    }

    /// <summary>The game asks a newcomer to accept the terms, and nobody is there to answer.</summary>
    static void AcceptTerms(string folder)
    {
        var settings = new Settings(Path.Combine(folder, "settings"));
        settings.Set("TOS", 1);
        settings.Flush();
    }
}
