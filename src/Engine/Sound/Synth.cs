using System.Text.Json;
using System.Text.Json.Serialization;

namespace WindingKeep.Engine;

/// <summary>Renders sounds and music from their recipes. Each thread needs its own instance.</summary>
public sealed class Synth
{
    public const int Rate = 44100;

    static readonly JsonSerializerOptions Json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase, Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase), new NumberOrList() },
        ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow
    };

    readonly Dictionary<(string, double, double), SoundClip> notes = [];

    public Dictionary<string, Recipe> Recipes { get; } = [];

    public void Load(string json)
    {
        foreach (var (name, recipe) in JsonSerializer.Deserialize<Dictionary<string, Recipe>>(json, Json)!) Recipes.Add(name, recipe);
    }

    public static Piece ReadPiece(string json) => JsonSerializer.Deserialize<Piece>(json, Json)!;

    public SoundClip Sound(string name)
    {
        var sound = Render(Recipes[name], 0, 0.1).Level(Recipes[name].Loud, 0.4).Trim();
        notes.Clear();
        return sound;
    }

    public SoundClip Music(Piece piece)
    {
        var song = Mix(piece);
        return song.Level(piece.Loud, song.Length / (double)Rate);
    }

    internal SoundClip Mix(Piece piece)
    {
        double beat = 60 / piece.Tempo * Rate;
        int length = (int)Math.Round(piece.Bars * piece.Beats * beat);
        SoundClip song = new(length), room = new(length);
        foreach (var (name, track) in piece.Tracks)
        {
            foreach (var note in piece.Notes(name))
            {
                var clip = Note(track.Use, note.Pitch + track.Tune - 60, note.Beats * beat / Rate);
                var (left, right) = Gains(track.Db + note.Db, track.Pan);
                int at = (int)Math.Round(note.Beat * beat);
                song.Add(clip, at, left, right);
                if (track.Room > 0) room.Add(clip, at, left * (float)track.Room, right * (float)track.Room);
            }
            // The notes of all tracks together take more memory than the rest of the game.
            notes.Clear();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }
        song.Add(RoomEffect.Room(room, piece.Room, loop: true), 0);
        return song;
    }

    SoundClip Note(string name, double tune, double hold)
    {
        // Without sustain a note rings for a time of its own, so one clip serves every length.
        if (Recipes[name].Layers.All(layer => layer.Use == null && layer.Amp is not [_, _, _, _])) hold = 0;
        if (!notes.TryGetValue((name, tune, hold), out var clip)) notes[(name, tune, hold)] = clip = Render(Recipes[name], tune, hold);
        return clip;
    }

    SoundClip Render(Recipe recipe, double tune, double hold)
    {
        var parts = new List<(SoundClip Clip, int At, float Left, float Right)>();
        foreach (var layer in recipe.Layers)
        {
            double at = layer.At, step = layer.Step, db = layer.Db, held = layer.Hold ?? hold;
            foreach (string chord in Piece.Words(layer.Notes))
            {
                var (left, right) = Gains(db, layer.Pan);
                foreach (string name in chord == "." ? [] : chord.Split('+'))
                {
                    double pitch = Piece.Pitch(name) + layer.Tune + tune;
                    var clip = layer.Use is { } other ? Note(other, pitch - 60, held) : Voice.Render(layer, pitch, tune, held, parts.Count);
                    parts.Add((clip, (int)(at * Rate), left, right));
                }
                (at, step, db) = (at + step, step * layer.Stretch, db + layer.Fade);
            }
        }
        var mix = new SoundClip(parts.Max(part => part.At + part.Clip.Length) + (int)((recipe.Room?[1] ?? 0) * Rate));
        foreach (var part in parts) mix.Add(part.Clip, part.At, part.Left, part.Right);
        if (recipe.Drive > 0) RoomEffect.Drive(mix, (float)recipe.Drive);
        if (recipe.Room is [var share, var size]) mix.Add(RoomEffect.Room(mix, size, loop: false), 0, (float)share, (float)share);
        return mix;
    }

    static float Gain(double db) => (float)Math.Pow(10, db / 20);

    static (float Left, float Right) Gains(double db, double pan) => (Gain(db) * (float)Math.Min(1, 1 - pan), Gain(db) * (float)Math.Min(1, 1 + pan));

    sealed class NumberOrList : JsonConverter<double[]>
    {
        public override double[] Read(ref Utf8JsonReader json, Type type, JsonSerializerOptions options)
        {
            if (json.TokenType == JsonTokenType.Number) return [json.GetDouble()];
            var numbers = new List<double>();
            while (json.Read() && json.TokenType == JsonTokenType.Number) numbers.Add(json.GetDouble());
            return [.. numbers];
        }

        public override void Write(Utf8JsonWriter json, double[] numbers, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
