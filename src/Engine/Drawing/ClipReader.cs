using System.Text.Json;

namespace WindingKeep.Engine;

/// <summary>Reads clip files and fits their motions to the parts of a picture. A later file replaces clips of the same name.</summary>
static class ClipReader
{
    public static Clips Read(IEnumerable<TextAsset> files, PicturePart[] parts, string own)
    {
        var clips = new Dictionary<string, Clip>();
        foreach (var file in files)
        {
            using var json = JsonDocument.Parse(file.Bytes);
            foreach (var clip in json.RootElement.GetProperty("clips").EnumerateObject())
                clips[clip.Name] = Read(clip.Name, clip.Value, parts);
        }
        return new Clips(clips, own);
    }

    static Clip Read(string name, JsonElement json, PicturePart[] parts)
    {
        var tracks = json.GetProperty("parts").EnumerateObject().ToDictionary(p => p.Name, p => ReadTrack(p.Value));
        return new Clip
        {
            Name = name,
            Length = json.GetProperty("length").GetSingle(),
            Loops = json.TryGetProperty("loop", out var loops) && loops.GetBoolean(),
            Events = json.TryGetProperty("events", out var events)
                ? [.. events.EnumerateArray().Select(e => (e[0].GetSingle(), e[1].GetString()!))]
                : [],
            Whole = tracks.GetValueOrDefault("root") ?? Motion.Still,
            Parts = Array.ConvertAll(parts, part => tracks.GetValueOrDefault(part.Name)),
        };
    }

    static Motion ReadTrack(JsonElement json)
    {
        Curve? Find(string name) => json.TryGetProperty(name, out var keys) ? new Curve([.. keys.EnumerateArray().Select(ReadKey)]) : null;
        return new Motion { X = Find("x"), Y = Find("y"), Degrees = Find("r"), Scale = Find("s"), ScaleX = Find("sx"), ScaleY = Find("sy"), Opacity = Find("a") };
    }

    static ClipKey ReadKey(JsonElement key) => new(
        key[0].GetSingle(),
        key[1].GetSingle(),
        key.GetArrayLength() > 2 ? Enum.Parse<KeyEase>(key[2].GetString()!, ignoreCase: true) : KeyEase.Sine);
}
