/*
 * Checks the mixer by listening to its output: sounds and music are started, the mixer fills
 * buffers, and the loudest sample tells whether anything is heard. There is no real clock, as time
 * passes for the mixer only by the frames taken from it. Every call of Peak therefore also moves
 * the sounds on, and the order of the calls is the timeline of the test.
 */
namespace WindingKeep.Tests;

public class SoundTests
{
    const string Recipes = """
        { "tap": { "loud": -24, "priority": 5, "layers": [ { "notes": "C4", "amp": [0.001, 0.05] } ] },
          "fanfare": { "loud": -20, "priority": 10, "layers": [ { "notes": "C4 E4", "step": 0.1, "amp": [0.01, 0.3] } ] } }
        """;

    /// <summary>One tap followed by silence, four seconds in all.</summary>
    const string Song = """
        { "tempo": 60, "order": "A", "room": 0.1, "tracks": { "lead": { "use": "tap" } }, "sections": { "A": { "chords": "C", "lead": "C4 . . ." } } }
        """;

    /// <summary>
    /// Besides good data the bank gets a recipe that uses an unknown name and a text that is no
    /// recipe, and neither may keep the others from loading. The song is rendered in the
    /// background, so the loop waits until it can be found. The fixed seed makes runs alike.
    /// </summary>
    static async Task<Mixer> MakeMixer()
    {
        var resources = new Resources();
        resources.Add("Sounds/test", new TextAsset("Sounds/test.json", System.Text.Encoding.UTF8.GetBytes(Recipes)));
        resources.Add("Sounds/broken", new TextAsset("Sounds/broken.json", """{ "broken": { "layers": [{ "use": "nothing" }] } }"""u8.ToArray()));
        resources.Add("Sounds/song.music", new TextAsset("Sounds/song.music.json", System.Text.Encoding.UTF8.GetBytes(Song)));
        resources.Add("Sounds/NOTES", new TextAsset("Sounds/NOTES.md", "# No sounds"u8.ToArray()));
        var bank = new SoundBank(resources);
        bank.RenderInBackground("song");
        while (bank.FindMusic("song") is null) await Task.Delay(5);
        return new Mixer(bank, new RandomSource(1));
    }

    [Fact]
    public async Task Sounds_are_heard_once_and_never_too_loud()
    {
        var mixer = await MakeMixer();
        mixer.Play("unknown");
        Assert.Equal(0, Peak(mixer, 100));
        for (var i = 0; i < 60; i++) mixer.Play(i % 2 == 0 ? "tap" : "fanfare");
        Assert.InRange(Peak(mixer, 4410), 0.1f, 1f);
        // Only passes time, so that what was started can fade before silence is expected.
        Peak(mixer, 44100);
        Assert.Equal(0, Peak(mixer, 4410));
    }

    [Fact]
    public async Task A_full_mixer_lets_the_least_important_go()
    {
        var mixer = await MakeMixer();
        for (var i = 0; i < 24; i++) mixer.Play("tap");
        // The fanfare has priority 10 and the taps 5, so it must get a place although 24 taps came
        // first.
        mixer.Play("fanfare");
        Peak(mixer, 6000);
        Assert.True(Peak(mixer, 2000) > 0.01f, "the fanfare outlasts the taps");
    }

    /// <summary>
    /// The song has its only tap at the start of four seconds, so hearing it tells where the music
    /// is. It plays to 1 s, rests, goes on to 2 s, rests again while hushed, and goes on to 3.5 s.
    /// The last 0.7 s pass the end at 4 s, and the tap returns. Had the music run on during a
    /// break, the silences or this last tap would not fit.
    /// </summary>
    [Fact]
    public async Task After_a_break_or_while_nobody_hears_it_the_music_goes_on_where_it_was()
    {
        var mixer = await MakeMixer();
        float Heard(double seconds) => Enumerable.Range(0, (int)(seconds * 100)).Max(_ => Peak(mixer, Synth.Rate / 100));
        mixer.PlayMusic("song", 0);
        Assert.True(Heard(1) > 0.01f);
        mixer.StopMusic(0);
        Assert.Equal(0, Heard(2));
        mixer.PlayMusic("song", 0);
        Assert.Equal(0, Heard(1));
        mixer.IsHushed = true;
        mixer.Play("fanfare");
        Assert.Equal(0, Heard(3));
        mixer.IsHushed = false;
        Assert.Equal(0, Heard(1.5));
        Assert.True(Heard(0.7) > 0.01f, "now it begins again");
    }

    /// <summary>
    /// The buffer holds two samples for each frame.
    /// </summary>
    static float Peak(Mixer mixer, int frames)
    {
        var buffer = new float[frames * 2];
        mixer.Fill(buffer);
        return buffer.Max(MathF.Abs);
    }
}
