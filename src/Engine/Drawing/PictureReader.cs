using System.Xml.Linq;
using Svg.Skia;

namespace WindingKeep.Engine;

/// <summary>Reads an SVG drawing. Each named group at its top becomes a part that clips can move.</summary>
static class PictureReader
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    public static Picture Read(string name, string text, Func<PicturePart[], Clips> findClips)
    {
        var root = XDocument.Parse(text).Root!;
        var box = Numbers(root.Attribute("viewBox")!.Value);
        root.SetAttributeValue("width", box[2]);
        root.SetAttributeValue("height", box[3]);
        var parts = ReadParts(root);
        return new Picture
        {
            Name = name,
            Box = SKRect.Create(box[0], box[1], box[2], box[3]),
            Parts = parts,
            Clips = findClips(parts),
            Live = ReadLive(root),
            Slice = root.Attribute("data-slice") is { } slice && Numbers(slice.Value) is var s ? new SKRect(s[0], s[1], s[2], s[3]) : default,
            Shot = root.Attribute("data-shot") is { } shot && Numbers(shot.Value) is var p ? new Vector2(p[0], p[1]) : null,
            Label = root.Elements().Attributes("data-label").FirstOrDefault() is { } label && Numbers(label.Value) is var l ? new Vector3(l[0], l[1], l[2]) : null,
        };
    }

    const string LiveGroup = "live";

    static LiveFigure[] ReadLive(XElement root)
    {
        var group = root.Elements(Svg + "g").FirstOrDefault(g => (string?)g.Attribute("id") == LiveGroup);
        return group is null ? [] : [.. group.Elements().Where(e => e.Attribute("data-figure") is not null).Select(ReadFigure)];
    }

    static LiveFigure ReadFigure(XElement at)
    {
        float Number(string name, float otherwise = 0) => at.Attribute(name) is { } value ? Numbers(value.Value)[0] : otherwise;
        return new LiveFigure(
            at.Attribute("data-figure")!.Value,
            new Vector2(Number("x"), Number("y")),
            Number("data-scale", 1),
            Number("data-flip") != 0,
            (int)Number("data-level"),
            (string?)at.Attribute("data-clip"),
            Number("data-time"));
    }

    static PicturePart[] ReadParts(XElement root)
    {
        var groups = root.Elements(Svg + "g").Where(g => g.Attribute("id") is not null && (string?)g.Attribute("id") != LiveGroup).ToList();
        if (groups.Count == 0 || root.Elements().Any(e => e.Name != Svg + "g" && e.Name != Svg + "defs"))
            return [new PicturePart { Name = "all", Drawing = Draw(root) }];
        var defs = root.Elements(Svg + "defs").ToArray();
        var parts = groups.Select((group, number) => ReadPart(root, defs, group, number)).ToArray();
        for (var i = 0; i < parts.Length; i++)
            if ((string?)groups[i].Attribute("data-parent") is { } parent) parts[i].Parent = Array.Find(parts, p => p.Name == parent);
        return parts;
    }

    static PicturePart ReadPart(XElement root, XElement[] defs, XElement group, int number)
    {
        var alone = new XElement(root.Name, root.Attributes(), defs, group);
        var pivot = group.Attribute("data-pivot") is { } at ? Numbers(at.Value) : [0, 0];
        return new PicturePart
        {
            Name = group.Attribute("id")!.Value,
            Drawing = Draw(alone),
            Pivot = new SKPoint(pivot[0], pivot[1]),
            Number = number,
            IsOnDemand = group.Attribute("data-on-demand") is not null,
            IsUnique = group.Attribute("data-unique") is not null,
        };
    }

    static SKPicture Draw(XElement drawing)
    {
        using var svg = new SKSvg();
        svg.FromSvg(drawing.ToString(SaveOptions.DisableFormatting));
        // Recorded again, because the reader's picture is disposed of with the reader.
        using var recorder = new SKPictureRecorder();
        var size = Numbers(drawing.Attribute("viewBox")!.Value);
        var canvas = recorder.BeginRecording(SKRect.Create(size[2], size[3]));
        if (svg.Picture is { } picture) canvas.DrawPicture(picture);
        return recorder.EndRecording();
    }

    public static float[] Numbers(string text) =>
        Array.ConvertAll(text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries), n => float.Parse(n));
}
