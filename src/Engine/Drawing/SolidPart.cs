/*
 * Grows a rectangle from the middle of the image along its middle row and column, shrinks it until
 * its corners are opaque, then checks every pixel inside.
 */
namespace WindingKeep.Engine;

/// <summary>Finds an opaque rectangle around the middle of an image. Empty when there is none.</summary>
static class SolidPart
{
    /// <summary>
    /// Alpha is the highest byte of a pixel, so one comparison finds full opacity whatever the
    /// colour.
    /// </summary>
    const uint LeastSolid = 0xFF000000;

    public static SKRectI Of(SKImage image)
    {
        using var map = image.PeekPixels();
        if (map is null) return SKRectI.Empty;
        var pixels = map.GetPixelSpan<uint>();
        var (width, height) = (image.Width, image.Height);
        // Right and bottom are exclusive, so the rectangle starts empty: a solid row 5 wide grows
        // from 2..2 to 0..5.
        int left = width / 2, top = height / 2, right = left, bottom = top;
        while (left > 0 && IsSolid(pixels, left - 1, height / 2)) left--;
        while (right < width && IsSolid(pixels, right, height / 2)) right++;
        while (top > 0 && IsSolid(pixels, width / 2, top - 1)) top--;
        while (bottom < height && IsSolid(pixels, width / 2, bottom)) bottom++;
        // Round corners: shrink the rectangle until its corners are opaque.
        while (left < right && top < bottom
            && !(IsSolid(pixels, left, top) && IsSolid(pixels, right - 1, top) && IsSolid(pixels, left, bottom - 1) && IsSolid(pixels, right - 1, bottom - 1)))
            (left, top, right, bottom) = (left + 1, top + 1, right - 1, bottom - 1);
        if (left >= right || top >= bottom) return SKRectI.Empty;
        // Only the middle lines and corners were tested so far; a single translucent pixel
        // elsewhere discards the whole rectangle.
        for (var y = top; y < bottom; y++)
            if (pixels.Slice(y * width + left, right - left).IndexOfAnyExceptInRange(LeastSolid, uint.MaxValue) >= 0) return SKRectI.Empty;
        return new SKRectI(left, top, right, bottom);

        bool IsSolid(ReadOnlySpan<uint> all, int x, int y) => all[y * width + x] >= LeastSolid;
    }
}
