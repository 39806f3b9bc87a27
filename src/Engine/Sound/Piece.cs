namespace WindingKeep.Engine;

public readonly record struct Note(double Beat, double Beats, int Pitch, double Db);

/// <summary>A piece of music as written in its file.</summary>
public sealed record Piece(
    double Tempo, string Order, Dictionary<string, Track> Tracks, Dictionary<string, Dictionary<string, string>> Sections,
    int Beats = 4, double Swing = 0, double Loud = -20, double Room = 1)
{
    static readonly Dictionary<string, int[]> Chords = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10],
        ["6"] = [0, 4, 7, 9], ["add9"] = [0, 4, 7, 14], ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7]
    };

    public int Bars => Words(Order).Sum(section => Row(section, "chords").Length);

    /// <summary>Returns all notes of one track, in beats from the start.</summary>
    public List<Note> Notes(string track)
    {
        var notes = new List<Note>();
        int low = Pitch(Tracks[track].Low), held = 0;
        double beat = 0;
        foreach (string section in Words(Order))
        {
            string[] chords = Row(section, "chords"), row = Row(section, track);
            for (int bar = 0; bar < chords.Length; bar++, beat += Beats)
            {
                string[] slots = Words(row.Length == 0 ? "." : row[bar % row.Length]), harmony = Words(chords[bar]);
                double size = Beats / (double)slots.Length;
                for (int slot = 0; slot < slots.Length; slot++)
                {
                    string word = slots[slot];
                    if (word == "-") for (int i = held; i < notes.Count; i++) notes[i] = notes[i] with { Beats = notes[i].Beats + size };
                    else held = notes.Count;
                    if (word is "-" or ".") continue;
                    double place = slot * size, part = place % 1, late = Swing * Math.Min(part, 1 - part);
                    double db = (part == 0 ? 0 : -1.5) + (word[^1] == '\'' ? 3 : word[^1] == ',' ? -6 : 0);
                    foreach (int pitch in Pitches(word.TrimEnd('\'', ','), harmony[slot * harmony.Length / slots.Length], low))
                        notes.Add(new(beat + place + late, size, pitch, db));
                }
            }
        }
        return notes;
    }

    /// <summary>
    /// Returns the bars of one row of a section: its own, those of another row ("=lead"), or those of the
    /// section that it is "like".
    /// </summary>
    string[] Row(string section, string name)
    {
        var rows = Sections[section];
        if (rows.TryGetValue(name, out var row)) return row[0] == '=' ? Row(section, row[1..]) : row.Split('|');
        return rows.TryGetValue("like", out var other) ? Row(other, name) : [];
    }

    public static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Returns the MIDI number of a note: "A4" is 69. "x", a sound as it is written, counts as C4 = 60.</summary>
    public static int Pitch(string name) => name == "x" ? 60 : Tone(name[..^1]) + 12 * (name[^1] - '0' + 1);

    static int Tone(string name) => "C D EF G A B".IndexOf(name[0]) + (name.EndsWith('#') ? 1 : name.EndsWith('b') ? -1 : 0);

    /// <summary>Returns the pitches that a word plays: notes, "*" (the whole chord), "0" (its bass) or its steps 1 3 5 7 8 10 12.</summary>
    static IEnumerable<int> Pitches(string word, string chord, int low)
    {
        if (word != "*" && !char.IsDigit(word[0])) return word.Split('+').Select(Pitch);
        string[] names = chord.Split('/');
        int letters = names[0].Length > 1 && names[0][1] is '#' or 'b' ? 2 : 1, root = Lift(Tone(names[0][..letters]), low);
        int[] tones = Chords[names[0][letters..]];
        if (word == "*") return tones.Select(tone => Lift(root + tone, low));
        if (word == "0") return [names.Length > 1 ? Lift(Tone(names[1]), low) : root];
        return word.Split('+').Select(int.Parse).Select(step => step < 8 ? root + (step / 2 < tones.Length ? tones[step / 2] : 12) : root + 12 + tones[(step - 7) / 2]);
    }

    /// <summary>Returns the same tone in the octave that begins at the low note.</summary>
    static int Lift(int pitch, int low) => low + ((pitch - low) % 12 + 12) % 12;
}
