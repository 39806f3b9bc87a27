namespace WindingKeep.Engine;

/// <summary>
/// A cache of everything drawn at the size it is shown. When it is full, it drops what was asked for longest ago. A dropped
/// image can still be found here as long as something else holds it.
/// </summary>
public sealed class Bakery
{
    /// <summary>
    /// How much the cache may hold, in images as large as the window: with a board, and without. A duel needs
    /// six, a menu hardly any.
    /// </summary>
    const int ScreensOfBattle = 8, ScreensOfMenu = 3;
    /// <summary>The share of a figure's box that is left when its empty border is cut off, to estimate the memory of its frames.</summary>
    const float ShareOfBox = 0.7f;

    /// <summary>The smallest size at which letters on the board are drawn, in pixels.</summary>
    const float LeastLetters = 13;

    readonly record struct Key(object Source, object? With, float A, float B, float C, int Kind, ulong Parts = 0);

    sealed class Entry(object made, long bytes)
    {
        readonly WeakReference<object> held = new(made);
        object? kept;

        public readonly long Bytes = bytes;
        public long Used;

        public bool IsKept => kept is not null;
        public object? Made => kept ?? (held.TryGetTarget(out var made) ? made : null);
        public void Keep(object made) => kept = made;
        public void LetGo() => kept = null;
    }

    readonly Dictionary<Key, Entry> entries = [];
    readonly Dictionary<(Picture, ulong), (int From, int To)> equalColumns = [];
    long largest = long.MaxValue, room = long.MaxValue, bytes, uses;

    public void SetRoom(SKRectI area, bool hasBoard)
    {
        largest = 4L * area.Width * area.Height;
        room = largest * (hasBoard ? ScreensOfBattle : ScreensOfMenu);
    }

    /// <summary>
    /// Returns the frames of a clip, or of the resting picture when there is no clip. Shows the picture's usual parts
    /// unless others are given.
    /// </summary>
    /// <param name="isAlone">
    /// True for figures that are hardly ever shown twice at the same time. Large ones then share one image for all frames.
    /// </param>
    public FrameSet Frames(Picture picture, Clip? clip, float scale, Look look = Look.Normal, bool mirrored = false, ulong? parts = null, bool isAlone = false)
    {
        var shown = parts ?? picture.UsualParts;
        var key = new Key(picture, clip, scale, isAlone ? 1 : 0, 0, (int)look * 2 + (mirrored ? 1 : 0), shown);
        if (Find<FrameSet>(key) is { } ready) return ready;
        var made = new FrameSet(Parts(picture, scale), clip, look, mirrored, shown, isAlone);
        return Add(key, made, (long)(PictureBytes(picture, scale) * ShareOfBox * made.Images));
    }

    PartImages Parts(Picture picture, float scale)
    {
        var key = new Key(picture, null, scale, 0, 0, -1);
        return Find<PartImages>(key) ?? Add(key, new PartImages(picture, scale), PictureBytes(picture, scale) * 4);
    }

    /// <summary>Returns the resting picture, or only some of its parts ("shadow level3"), turned by some degrees.</summary>
    public Baked Picture(Picture picture, float scale, string? parts = null, float degrees = 0, Look look = Look.Normal)
    {
        var key = new Key(picture, parts, scale, degrees, 0, 100 + (int)look);
        return Find<Baked>(key) ?? Add(key, DrawPicture(picture, scale, parts, degrees, look));
    }

    /// <summary>Returns a picture stretched to a size in pixels. Its border keeps its shape.</summary>
    public Baked Sliced(Picture picture, int width, int height, float corners, string? parts = null)
    {
        var shown = picture.Choose(parts);
        var part = (picture, shown);
        if (!equalColumns.TryGetValue(part, out var found)) equalColumns[part] = found = NineSlice.FindEqual(picture, shown);
        var slices = new NineSlice(picture, shown, width, height, corners);
        var equal = slices.Stretch(found);
        var key = new Key(picture, equal.From, width - equal.Spared, height, corners, 200, shown);
        return (Find<Baked>(key) ?? Add(key, slices.Draw(equal))).With(equal);
    }

    /// <summary>Returns the image of any other drawing. The key and the two numbers tell drawings apart.</summary>
    public Baked Drawn(object key, float a, float b, SKRect box, Action<SKCanvas> draw)
    {
        var place = new Key(key, null, a, b, 0, 300);
        return Find<Baked>(place) ?? Add(place, Sheet.Bake(box, draw));
    }

    /// <summary>Returns a drawing that is cut off at a rectangle with round corners.</summary>
    public Baked InWindow(object key, Vector2 size, float radius, Action<SKCanvas> draw) => Drawn((key, radius), size.X, size.Y, new SKRect(0, 0, size.X, size.Y), canvas =>
    {
        using var window = new SKRoundRect(new SKRect(0, 0, size.X, size.Y), radius);
        canvas.ClipRoundRect(window, antialias: true);
        draw(canvas);
    });

    /// <summary>Returns the scale for a text on the board, enlarged where its letters would be too small to read.</summary>
    internal static float Readable(TextStyle style, float scale) => MathF.Max(scale, LeastLetters / style.Size);

    /// <summary>Returns the signs that numbers in this style are put together from.</summary>
    public Digits Digits(TextStyle style, float scale, PictureLibrary pictures)
    {
        var key = new Key(style, null, scale, 0, 0, 400);
        return Find<Digits>(key) ?? Add(key, new Digits(style, scale, pictures), (long)(style.Size * style.Size * scale * scale * 4 * 13));
    }

    static Baked DrawPicture(Picture picture, float scale, string? parts, float degrees, Look look)
    {
        var shown = picture.Choose(parts);
        var (box, reach) = (picture.Box, 0f);
        if (degrees != 0)
        {
            reach = MathF.Max(MathF.Max(-box.Left, box.Right), MathF.Max(-box.Top, box.Bottom)) * 1.42f;
            box = new SKRect(-reach, -reach, reach, reach);
        }
        return Sheet.Bake(SKRect.Create(box.Left * scale, box.Top * scale, box.Width * scale, box.Height * scale), canvas =>
        {
            var start = canvas.Save();
            Looks.Begin(canvas, look);
            canvas.RotateDegrees(degrees);
            canvas.Scale(scale);
            picture.Draw(canvas, shown: shown);
            canvas.RestoreToCount(start);
        }, canShare: true);
    }

    static long PictureBytes(Picture picture, float scale) => (long)(picture.Box.Width * picture.Box.Height * scale * scale * 4);

    T? Find<T>(in Key key) where T : class
    {
        if (!entries.TryGetValue(key, out var entry) || entry.Made is not T made) return null;
        Keep(entry, made);
        return made;
    }

    Baked Add(in Key key, Baked made) => Add(key, made, made.Bytes);

    T Add<T>(in Key key, T made, long size) where T : class
    {
        var entry = new Entry(made, size);
        entries[key] = entry;
        Keep(entry, made);
        return made;
    }

    void Keep(Entry entry, object made)
    {
        entry.Used = ++uses;
        // A single image larger than the window isn't kept, because it can be drawn again while its screen opens. Frames of a clip would take longer.
        if (entry.IsKept || made is Baked && entry.Bytes > largest) return;
        entry.Keep(made);
        bytes += entry.Bytes;
        if (bytes > room) Shrink(room / 3 * 2);
    }

    /// <summary>Drops what was asked for longest ago until at most this many bytes are kept. Images that are still shown stay in memory.</summary>
    public void Shrink(long toBytes)
    {
        foreach (var (key, entry) in entries.OrderBy(static e => e.Value.Used).ToArray())
        {
            if (entry.Made is null) entries.Remove(key);
            if (!entry.IsKept || bytes <= toBytes) continue;
            entry.LetGo();
            bytes -= entry.Bytes;
        }
        PixelMemory.Collect(atOnce: toBytes == 0);
    }
}
