namespace WindingKeep.Engine;

/// <summary>All sounds of the game, rendered from their recipes in the background while the game starts.</summary>
public sealed class SoundBank
{
    const string Folder = "Sounds/";
    const string MusicEnding = ".music";

    readonly Synth synth = new();
    readonly Dictionary<string, string> pieces = [];
    readonly ConcurrentDictionary<string, SoundClip> sounds = new();
    readonly ConcurrentDictionary<string, short[]> music = new();

    public SoundBank(Resources resources)
    {
        foreach (var path in resources.Names<TextAsset>(Folder))
        {
            var file = resources.Find<TextAsset>(path)!;
            if (!file.Name.EndsWith(".json", StringComparison.Ordinal)) continue;
            var text = file.Text;
            if (path.EndsWith(MusicEnding)) pieces[path[Folder.Length..^MusicEnding.Length]] = text;
            else Guard(path, () => synth.Load(text));
        }
    }

    public IReadOnlyDictionary<string, Recipe> Recipes => synth.Recipes;

    /// <summary>Returns the sound, or null while it is unknown or not rendered yet.</summary>
    public SoundClip? Find(string name) => sounds.GetValueOrDefault(name);

    /// <summary>
    /// Returns a piece of music as left and right samples in turn, or null while it isn't rendered yet. In 16 bits, because
    /// minutes of floats would take twice the memory.
    /// </summary>
    public short[]? FindMusic(string name) => music.GetValueOrDefault(name);

    /// <summary>Renders in the background: first all sounds, then the given music.</summary>
    public void RenderInBackground(params string[] songs)
    {
        var thread = new Thread(() => Render(songs)) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Sounds" };
        thread.Start();
    }

    void Render(string[] songs)
    {
        lock (synth)
        {
            foreach (var name in synth.Recipes.Keys)
                if (!sounds.ContainsKey(name)) Guard(name, () => sounds[name] = synth.Sound(name));
            foreach (var name in songs)
            {
                if (music.ContainsKey(name) || !pieces.TryGetValue(name, out var piece)) continue;
                Guard(name, () => music[name] = synth.Music(Synth.ReadPiece(piece)).ToShorts());
                // Rendering leaves 200 MB of garbage, which would stay for long: frames allocate nothing, so the collector hardly ever runs.
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
            }
        }
    }

    /// <summary>Runs an action for one sound. A broken recipe makes that sound silent and doesn't affect the others.</summary>
    static void Guard(string name, Action make)
    {
        try
        {
            make();
        }
        catch (Exception failure)
        {
            Console.Error.WriteLine($"The sound {name} cannot be made: {failure.Message}");
        }
    }
}
