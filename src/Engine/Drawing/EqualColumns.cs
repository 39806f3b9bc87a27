namespace WindingKeep.Engine;

/// <summary>
/// The middle of a stretched picture consists of equal columns. Its image stores a few of them and repeats them when it is
/// shown: the panel of a popup takes two megabytes instead of seven, and one image serves buttons and bars of many widths.
/// </summary>
/// <param name="From">The first column that is repeated.</param>
/// <param name="Kept">How many of the equal columns the image stores.</param>
/// <param name="Spared">How many more columns are shown than stored.</param>
readonly record struct EqualColumns(int From, int Kept, int Spared)
{
    const int LeastKept = 16, MostKept = 128;

    int To => From + Kept;

    /// <summary>
    /// Decides how many of the equal columns between two places are stored. Similar widths store equally many, so that they
    /// can share an image. The outermost pixels are left out: an edge may end in one of them.
    /// </summary>
    public static EqualColumns Between(float from, float to)
    {
        var first = (int)MathF.Ceiling(from) + 1;
        var all = (int)to - 1 - first;
        if (all < LeastKept) return default;
        var kept = Math.Min(MostKept, (int)BitOperations.RoundUpToPowerOf2((uint)(all + 1) / 2));
        return new EqualColumns(first, kept, all - kept);
    }

    /// <summary>Finds the longest row of equal columns in a part of an image.</summary>
    public static (int From, int To) Longest(SKImage image, int left, int right)
    {
        using var map = image.PeekPixels();
        var changes = Changes(map.GetPixelSpan<uint>(), image.Width, image.Height);
        var (best, from) = ((From: left, To: left), left);
        for (var x = left + 1; x <= right; x++)
        {
            if (x < right && changes[x] == 0) continue;
            if (x - from > best.To - best.From) best = (from, x);
            from = x;
        }
        return best;
    }

    /// <summary>Returns a number for each column: zero when it looks like the one before it.</summary>
    static uint[] Changes(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var changes = new uint[width];
        var lanes = Vector<uint>.Count;
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            var x = 1;
            for (; x + lanes <= width; x += lanes)
                (new Vector<uint>(changes.AsSpan(x)) | new Vector<uint>(row[x..]) ^ new Vector<uint>(row[(x - 1)..])).CopyTo(changes.AsSpan(x));
            for (; x < width; x++) changes[x] |= row[x] ^ row[x - 1];
        }
        return changes;
    }

    /// <summary>Draws the narrow image: the wide drawing without the columns that are spared.</summary>
    public void DrawNarrow(SKCanvas canvas, Action<SKCanvas> drawWide)
    {
        if (Spared > 0)
        {
            canvas.Save();
            canvas.ClipRect(new SKRect(0, 0, To, Sheet.Largest));
            drawWide(canvas);
            canvas.Restore();
            canvas.ClipRect(new SKRect(To, 0, Sheet.Largest, Sheet.Largest));
            canvas.Translate(-Spared, 0);
        }
        drawWide(canvas);
    }

    /// <summary>Draws the narrow image in its full width, repeating the stored columns.</summary>
    public void Draw(SKCanvas canvas, SKImage image, float x, float y, SKSamplingOptions sampling, SKPaint? paint)
    {
        Part(0, To, 0);
        var shown = To;
        for (; shown < From + Spared; shown += Kept) Part(From, To, shown - From);
        Part(shown - Spared, image.Width, Spared);

        // PERF: a clipped copy of the whole image takes a quarter of the time of copying a part.
        void Part(int from, int to, int aside)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(x + from + aside, y, to - from, image.Height));
            canvas.DrawImage(image, x + aside, y, sampling, paint);
            canvas.Restore();
        }
    }

    /// <summary>Converts a rectangle of the narrow image to where it lies in the wide one.</summary>
    public SKRectI Widen(SKRectI narrow) =>
        new(narrow.Left >= To ? narrow.Left + Spared : narrow.Left, narrow.Top, narrow.Right > From ? narrow.Right + Spared : narrow.Right, narrow.Bottom);
}
