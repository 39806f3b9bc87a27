using System.Numerics;
using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>
/// The middle of a stretched picture is one column again and again. A wide image keeps a few of them and repeats them when it
/// is shown, so the panel of a popup takes two megabytes instead of seven.
/// </summary>
/// <param name="From">The first column that is repeated.</param>
/// <param name="Times">How often they are left out of the image.</param>
readonly record struct EqualColumns(int From, int Times)
{
    /// <summary>So many are copied at once.</summary>
    const int Kept = 128;

    const int LeastSparedPixels = 20_000;

    public int Spared => Times * Kept;
    int To => From + Kept;

    /// <summary>Leaves out of an image what can be repeated.</summary>
    public static Baked Bake(SKImage whole)
    {
        var (from, to) = Longest(whole);
        var equal = new EqualColumns(from, (to - from) / Kept - 1);
        if ((long)equal.Spared * whole.Height < LeastSparedPixels) return new Baked(whole, 0, 0);
        using (whole)
        {
            var narrow = Sheet.Draw(whole.Width - equal.Spared, whole.Height, canvas =>
            {
                var copying = new SKSamplingOptions(SKFilterMode.Nearest);
                canvas.DrawImage(whole, -equal.Spared, 0, copying);
                canvas.ClipRect(new SKRect(0, 0, equal.To, whole.Height));
                canvas.Clear();
                canvas.DrawImage(whole, 0, 0, copying);
            });
            return new Baked(narrow, 0, 0, equal);
        }
    }

    static (int From, int To) Longest(SKImage image)
    {
        using var map = image.PeekPixels();
        var changes = Changes(map.GetPixelSpan<uint>(), image.Width, image.Height);
        var (best, from) = ((From: 0, To: 0), 0);
        for (var x = 1; x <= image.Width; x++)
        {
            if (x < image.Width && changes[x] == 0) continue;
            if (x - from > best.To - best.From) best = (from, x);
            from = x;
        }
        return best;
    }

    /// <summary>Zero for each column that looks like the one before it.</summary>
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

    public void Draw(SKCanvas canvas, SKImage image, float x, float y, SKSamplingOptions sampling, SKPaint? paint)
    {
        Part(0, To, 0);
        for (var i = 1; i < Times; i++) Part(From, To, i * Kept);
        Part(From, image.Width, Spared);

        // PERF: a clipped copy of the whole image takes a quarter of the time of copying a part.
        void Part(int from, int to, int aside)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(x + from + aside, y, to - from, image.Height));
            canvas.DrawImage(image, x + aside, y, sampling, paint);
            canvas.Restore();
        }
    }

    /// <summary>Where a rectangle of the narrow image lies in the wide one.</summary>
    public SKRectI Widen(SKRectI narrow) => new(narrow.Left >= To ? narrow.Left + Spared : narrow.Left, narrow.Top, narrow.Right > From ? narrow.Right + Spared : narrow.Right, narrow.Bottom);
}
