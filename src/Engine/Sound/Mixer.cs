namespace WindingKeep.Engine;

/// <summary>Mixes up to 24 sounds and one looping piece of music for the sound device.</summary>
public sealed class Mixer(SoundBank bank, RandomSource random) : ISoundPlayer
{
    const int MostVoices = 24;
    const int LoudPriority = 9;
    const float DuckSeconds = 0.1f, RiseSeconds = 0.6f, DuckedMusic = 0.5f;
    const float ReleaseStep = 1f / (0.005f * Synth.Rate);
    /// <summary>
    /// Plays everything 4 dB louder than the recipes say, which is as loud as other games. Only several loud sounds at once
    /// come near the limit.
    /// </summary>
    const float Loudness = 1.6f;
    const float HushStep = Loudness / (0.1f * Synth.Rate * 2);

    struct Sounding
    {
        public SoundClip? Clip;
        public double Place;
        public float Speed, Left, Right, Release;
        public int Priority;
        public long Number;
        public bool Ending;
    }

    readonly Lock gate = new();
    // The spare places are for voices that were pushed out and fade for their last 5 ms.
    readonly Sounding[] voices = new Sounding[MostVoices + 8];
    readonly MusicVoice music = new(bank);
    long lastNumber;
    float duck = 1, heard = Loudness;

    public float Volume { get; set; } = 1;
    public bool IsHushed { get; set; }

    public float MusicVolume
    {
        get => music.Volume;
        set => music.Volume = value;
    }

    public bool Has(string name) => bank.Recipes.ContainsKey(name);

    public void Play(string name, float volume = 1, float tune = 0, float pan = 0)
    {
        if (Volume <= 0 || IsHushed || bank.Find(name) is not { } clip) return;
        var recipe = bank.Recipes[name];
        // Only when no tune was asked for: a chosen tune fits other sounds, and a random one on top would be wrong.
        if (tune == 0 && recipe.Tunes is { Length: > 0 } tunes) tune = (float)tunes[random.Next(tunes.Length)];
        var speed = MathF.Pow(2, (tune + random.Range(-1f, 1f) * (float)recipe.Spread) / 12);
        lock (gate)
        {
            MakeRoom();
            for (var i = 0; i < voices.Length; i++)
            {
                if (voices[i].Clip is not null) continue;
                var (left, right) = (volume * MathF.Min(1, 1 - pan), volume * MathF.Min(1, 1 + pan));
                voices[i] = new Sounding { Clip = clip, Speed = speed, Left = left, Right = right, Release = 1, Priority = recipe.Priority, Number = ++lastNumber };
                return;
            }
        }
    }

    /// <summary>Ends a voice when all are taken: the one with the lowest priority, and among those the oldest.</summary>
    void MakeRoom()
    {
        var (count, least) = (0, -1);
        for (var i = 0; i < voices.Length; i++)
        {
            ref var voice = ref voices[i];
            if (voice.Clip is null || voice.Ending) continue;
            count++;
            if (least < 0 || (voice.Priority, voice.Number).CompareTo((voices[least].Priority, voices[least].Number)) < 0) least = i;
        }
        if (count >= MostVoices) voices[least].Ending = true;
    }

    public void PlayMusic(string name, float fadeSeconds = 2)
    {
        if (bank.FindMusic(name) is null) bank.RenderInBackground(name);
        lock (gate) music.Start(name, fadeSeconds);
    }

    public void StopMusic(float fadeSeconds = 1)
    {
        lock (gate) music.Stop(fadeSeconds);
    }

    /// <summary>Fills a buffer with left and right samples in turn. Runs on the sound device's thread and allocates nothing.</summary>
    public void Fill(Span<float> buffer)
    {
        buffer.Clear();
        lock (gate)
        {
            var loud = false;
            for (var i = 0; i < voices.Length; i++)
            {
                if (voices[i].Clip is null) continue;
                loud |= voices[i].Priority >= LoudPriority;
                Add(ref voices[i], buffer);
            }
            var seconds = buffer.Length / 2f / Synth.Rate;
            var before = duck;
            duck = loud ? MathF.Max(DuckedMusic, duck - seconds / DuckSeconds * (1 - DuckedMusic)) : MathF.Min(1, duck + seconds / RiseSeconds * (1 - DuckedMusic));
            if (!IsHushed || heard > 0) music.Add(buffer, before, duck);
        }
        // The volume changes gradually, because a sudden step would click.
        var wanted = IsHushed ? 0 : Volume * Loudness;
        foreach (ref var sample in buffer)
        {
            heard += Math.Clamp(wanted - heard, -HushStep, HushStep);
            sample = Limit(sample * heard);
        }
    }

    static void Add(ref Sounding voice, Span<float> buffer)
    {
        var (left, right) = (voice.Clip!.Left, voice.Clip.Right);
        for (var i = 0; i + 1 < buffer.Length; i += 2)
        {
            var at = (int)voice.Place;
            if (at + 1 >= left.Length || voice.Release <= 0)
            {
                voice.Clip = null;
                return;
            }
            var part = (float)(voice.Place - at);
            buffer[i] += voice.Left * voice.Release * (left[at] + (left[at + 1] - left[at]) * part);
            buffer[i + 1] += voice.Right * voice.Release * (right[at] + (right[at + 1] - right[at]) * part);
            voice.Place += voice.Speed;
            if (voice.Ending) voice.Release -= ReleaseStep;
        }
    }

    static float Limit(float sample)
    {
        const float Knee = 0.7f, Rest = 0.25f;
        var size = MathF.Abs(sample);
        return size <= Knee ? sample : MathF.CopySign(Knee + Rest * MathF.Tanh((size - Knee) / Rest), sample);
    }
}
