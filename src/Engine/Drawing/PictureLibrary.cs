using System.Text.Json;
using System.Text.RegularExpressions;

namespace WindingKeep.Engine;

/// <summary>
/// All pictures by name ("towers/Crossbow", "ui/button" in a colour). A name is that of a drawing, or of an entry in its
/// folder's variants.json, which makes a picture from others. A missing or unreadable picture is replaced by a tile with its
/// name, never by an error.
/// </summary>
public sealed partial class PictureLibrary(Resources resources)
{
    const string Folder = "Art/";

    readonly ConcurrentDictionary<(string Name, string? Colour), Lazy<Picture>> pictures = new();
    readonly ConcurrentDictionary<string, Lazy<JsonElement?>> tables = new();

    public bool Has(string name) => FindVariant(name) is not null || resources.Has<TextAsset>(Folder + name);

    public Picture Get(string name, string? colour = null) =>
        pictures.GetOrAdd((name, colour), key => new Lazy<Picture>(() => Load(key.Name, key.Colour))).Value;

    public bool HasPhoto(string name) => pictures.TryGetValue((name, null), out var known) && known.IsValueCreated && known.Value.IsPhoto;

    /// <summary>Adds a photo from outside. Returns false and changes nothing when the file is no photo or far too large.</summary>
    public bool AddPhoto(string name, byte[] file)
    {
        if (Photo.Read(name, file) is not { } photo) return false;
        pictures[(name, null)] = new Lazy<Picture>(photo);
        return true;
    }

    Picture Load(string name, string? colour)
    {
        try
        {
            if (FindVariant(name) is not { } variant) return Draw(name, name, Colours(name, colour)) ?? MissingPicture.Make(name);
            var made = Make(name, variant, colour);
            return variant.TryGetProperty("pose", out var pose) ? Posed(made, pose.GetString()!) : made;
        }
        catch (Exception failure) when (failure is JsonException or System.Xml.XmlException or FormatException or InvalidOperationException or KeyNotFoundException)
        {
            Console.Error.WriteLine($"Picture {name} cannot be read: {failure.Message}");
            return MissingPicture.Make(name);
        }
    }

    Picture Make(string name, JsonElement variant, string? colour)
    {
        var folder = FolderOf(name);
        if (variant.TryGetProperty("layers", out var layers)) return Stack(name, folder, layers);
        var from = folder + variant.GetProperty("from").GetString();
        if (variant.TryGetProperty("replace", out var replace))
            return Draw(name, from, replace.EnumerateObject().ToDictionary(p => p.Name, p => p.Value.GetString()!)) ?? MissingPicture.Make(name);
        return Get(from, variant.TryGetProperty("colour", out var own) ? own.GetString() : colour);
    }

    Picture? Draw(string name, string source, Dictionary<string, string> colours)
    {
        if (resources.Find<TextAsset>(Folder + source) is not { } file) return null;
        var text = file.Text;
        // All colours are replaced in one pass: one after the other, they would repaint each other.
        if (colours.Count > 0) text = HexColour().Replace(text, m => colours.GetValueOrDefault(m.Value, m.Value));
        return PictureReader.Read(name, text, parts => ClipReader.Read(ClipFiles(source), parts, source[FolderOf(source).Length..]));
    }

    /// <summary>Returns the clips of the whole folder, then those of the picture itself, which replace them.</summary>
    IEnumerable<TextAsset> ClipFiles(string source)
    {
        foreach (var path in (string[])[FolderOf(source) + "clips", source + ".clips"])
            if (resources.Find<TextAsset>(Folder + path) is { } file) yield return file;
    }

    /// <summary>Draws pictures on top of each other ("name scale x y"). The first one gives the size.</summary>
    Picture Stack(string name, string folder, JsonElement layers)
    {
        var stack = layers.EnumerateArray().Select(l => l.GetString()!.Split(' ', 2)).ToArray();
        return Record(name, Get(folder + stack[0][0]).Box, canvas =>
        {
            foreach (var layer in stack)
            {
                var at = layer.Length > 1 ? PictureReader.Numbers(layer[1]) : [1, 0, 0];
                canvas.Save();
                canvas.Translate(at[1], at[2]);
                canvas.Scale(at[0]);
                Get(folder + layer[0]).Draw(canvas);
                canvas.Restore();
            }
        });
    }

    static Picture Posed(Picture picture, string pose) =>
        Record(picture.Name, picture.Box, canvas => picture.Draw(canvas, picture.Clips.Find(pose), float.MaxValue));

    static Picture Record(string name, SKRect box, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(box.Width, box.Height));
        canvas.Translate(-box.Left, -box.Top);
        draw(canvas);
        return new Picture { Name = name, Box = box, Parts = [new PicturePart { Name = "all", Drawing = recorder.EndRecording() }] };
    }

    /// <summary>Returns which colours to replace by which, so that a picture takes one of the named colours of its folder.</summary>
    Dictionary<string, string> Colours(string name, string? colour)
    {
        if (colour is null || Table(FolderOf(name) + "colours") is not { } sets) return [];
        var own = name[FolderOf(name).Length..];
        foreach (var set in sets.EnumerateObject())
        {
            if (!set.Name.Split(' ').Contains(own) || !set.Value.TryGetProperty(colour, out var wanted)) continue;
            var drawn = set.Value.EnumerateObject().First().Value.GetString()!;
            return drawn.Split(' ').Zip(wanted.GetString()!.Split(' ')).DistinctBy(p => p.First).ToDictionary(p => p.First, p => p.Second);
        }
        return [];
    }

    JsonElement? FindVariant(string name) =>
        Table(FolderOf(name) + "variants") is { } variants && variants.TryGetProperty(name[FolderOf(name).Length..], out var found) ? found : null;

    JsonElement? Table(string name) => tables.GetOrAdd(name, path => new Lazy<JsonElement?>(() =>
        resources.Find<TextAsset>(Folder + path) is { } file ? JsonDocument.Parse(file.Bytes).RootElement : null)).Value;

    static string FolderOf(string name) => name[..(name.LastIndexOf('/') + 1)];

    [GeneratedRegex("(?<=#)[0-9A-F]{6}")]
    private static partial Regex HexColour();
}
