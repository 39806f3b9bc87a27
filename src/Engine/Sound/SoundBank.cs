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

    /// <summary>The sound, or none while it is unknown or not rendered yet.</summary>
    public SoundClip? Find(string name) => sounds.GetValueOrDefault(name);

    /// <summary>Left and right in turn, in 16 bits: minutes of floats would weigh twice as much.</summary>
    public short[]? FindMusic(string name) => music.GetValueOrDefault(name);

    /// <summary>Renders in the background: first all sounds, then the music asked for.</summary>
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
                // Frames allocate nothing, so that the game would keep what is left of the work: 200 MB.
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
            }
        }
    }

    /// <summary>A broken recipe is silent and leaves the others alone.</summary>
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
