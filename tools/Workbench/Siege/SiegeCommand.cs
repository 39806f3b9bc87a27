/*
 * Runs a server in a child process again and again, kills it after a few seconds and counts what
 * goes wrong. Besiege starts this same program with --inside, which sends Run to Hold in the
 * child. The child reports by lines on its standard output, which Read sorts by their first word,
 * while CheckComplaint judges its standard error. Promises outlive a kill because the parent keeps
 * them and hands them to the next child in a file.
 */
namespace WindingKeep.Workbench.Siege;

sealed class SiegeCommand : Command
{
    const int ShortestRun = 3, LongestRun = 9;

    /// <summary>
    /// Keyed by player, so a newer promise replaces the older one, and a SIGNS line with the
    /// player's number drops it. Output handlers fill it on other threads.
    /// </summary>
    readonly ConcurrentDictionary<int, Promise> promises = [];
    readonly ConcurrentDictionary<string, int> faults = [];
    readonly ConcurrentBag<string> tokens = [];
    long asked;

    public override string Name => "siege";
    public override string Usage => "[--minutes 1] [--players 48] [--seed S]";
    public override string Help => "Attacks a server with requests that no honest game sends, and kills it now and then. Fails if an account is wrong or the server forgets an answer.";

    public override int Run(Arguments arguments)
    {
        var (players, seed) = (arguments.Int("players", 48), arguments.Int("seed", 1));
        if (arguments.Text("inside", "") is { Length: > 0 } inside) return Hold(inside, players, seed);
        var folder = Directory.CreateTempSubdirectory("winding-keep-siege").FullName;
        var (chance, watch, kills) = (new RandomSource((ulong)seed), Stopwatch.StartNew(), 0);
        // The clock is read only between rounds, so the last one may overrun. A round gets 3 +
        // Next(6), thus 3 to 8 seconds once the server is ready, and its own seed: 1, 2, 3 and so
        // on from seed 1.
        for (; watch.Elapsed.TotalMinutes < arguments.Float("minutes", 1); kills++)
            Besiege(folder, players, seed + kills, TimeSpan.FromSeconds(ShortestRun + chance.Next(LongestRun - ShortestRun)));
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{asked} requests, {kills} kills, {faults.Values.Sum()} faults");
        foreach (var (fault, count) in faults.OrderByDescending(static f => f.Value).Take(20)) Console.WriteLine($"{count} x {fault}");
        return faults.IsEmpty ? 0 : 1;
    }

    void Besiege(string folder, int players, int seed, TimeSpan time)
    {
        // Must be written before the child starts, one promise to a line, since Hold reads the
        // file line by line. It is empty in the first round.
        File.WriteAllLines(Path.Combine(folder, "promises"), promises.Values.Select(static promise => Json.Write(promise)));
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, RedirectStandardError = true };
        // When the bench was started as "dotnet WindingKeep.Workbench.dll", the program is dotnet, which has to be told what to run.
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(SiegeCommand).Assembly.Location);
        foreach (var word in (string[])["siege", "--inside", folder, "--players", players.ToString(), "--seed", seed.ToString()]) start.ArgumentList.Add(word);
        using var server = Process.Start(start)!;
        using var ready = new ManualResetEventSlim();
        server.OutputDataReceived += (_, line) => Read(line.Data, ready);
        server.ErrorDataReceived += (_, line) => CheckComplaint(line.Data ?? "");
        server.BeginOutputReadLine();
        server.BeginErrorReadLine();
        if (!ready.Wait(TimeSpan.FromMinutes(1))) Note("The server did not come back");
        server.WaitForExit(time);
        if (server.HasExited) Note("The server fell by itself");
        else server.Kill();
        // Without a time limit this also waits until both output streams are read to their end, so
        // no handler touches ready after its disposal and the next round writes out complete
        // promises.
        server.WaitForExit();
    }

    void Read(string? line, ManualResetEventSlim ready)
    {
        // Null marks the end of the stream. Only a line with a space after its first word counts:
        // "ASKED 12" splits into ASKED and 12, while a bare "READY" is dropped.
        if (line is null || line.IndexOf(' ', StringComparison.Ordinal) is not (> 0 and var space)) return;
        var (kind, text) = (line[..space], line[(space + 1)..]);
        if (kind == "READY") ready.Set();
        else if (kind == "ASKED") Interlocked.Add(ref asked, int.Parse(text));
        else if (kind == "FAULT") Note(text);
        else if (kind == "SIGNS") promises.TryRemove(int.Parse(text), out _);
        else if (kind == "TOKEN") tokens.Add(text);
        else if (kind == "TOLD")
        {
            if (ReadPromise(text) is { } promise) promises[promise.Player] = promise;
        }
    }

    /// <summary>Returns null for a line that the kill has cut off.</summary>
    static Promise? ReadPromise(string text)
    {
        try
        {
            return Json.Read<Promise>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Notes what the host complains about as a fault, unless it is only a warning. A token in its log is always one.</summary>
    void CheckComplaint(string line)
    {
        if (!line.StartsWith("warn:", StringComparison.Ordinal)) Note(line);
        if (tokens.Any(line.Contains)) Note("A token stands in the log of the host");
    }

    void Note(string? fault)
    {
        if (!string.IsNullOrEmpty(fault)) faults.AddOrUpdate(fault, 1, static (_, count) => count + 1);
    }

    static int Hold(string folder, int players, int seed)
    {
        var promises = File.ReadAllLines(Path.Combine(folder, "promises")).Select(static line => Json.Read<Promise>(line)!).ToList();
        new Besieged(folder, players, (ulong)seed).Run(promises).GetAwaiter().GetResult();
        return 0;
    }
}
