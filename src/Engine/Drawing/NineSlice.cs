using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>Stretches a picture in nine pieces, so that its border keeps its shape.</summary>
static class NineSlice
{
    const int WorthSparing = 60_000;

    public static Baked Draw(Picture picture, int width, int height, float corners, string? parts)
    {
        var (slice, box) = (picture.Slice, picture.Box);
        corners = MathF.Min(corners, MathF.Min(width / (slice.Left + slice.Right), height / (slice.Top + slice.Bottom)));
        float[] fromX = [0, slice.Left, box.Width - slice.Right, box.Width];
        float[] fromY = [0, slice.Top, box.Height - slice.Bottom, box.Height];
        float[] toX = [0, MathF.Round(slice.Left * corners), MathF.Round(width - slice.Right * corners), width];
        float[] toY = [0, MathF.Round(slice.Top * corners), MathF.Round(height - slice.Bottom * corners), height];
        var shown = picture.Choose(parts);
        var equal = width * height < WorthSparing ? default : FindEqual();
        return new Baked(Sheet.Draw(width - equal.Spared, height, canvas => equal.DrawNarrow(canvas, DrawPieces), canShare: true), 0, 0, equal);

        void DrawPieces(SKCanvas canvas)
        {
            for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var from = new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]);
                var to = new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]);
                if (from.Width <= 0 || from.Height <= 0 || to.Width <= 0 || to.Height <= 0 || canvas.QuickReject(to)) continue;
                canvas.Save();
                canvas.ClipRect(to);
                canvas.Translate(to.Left, to.Top);
                canvas.Scale(to.Width / from.Width, to.Height / from.Height);
                canvas.Translate(-from.Left - box.Left, -from.Top - box.Top);
                picture.Draw(canvas, shown: shown);
                canvas.Restore();
            }
        }

        // One unit on each side is left out: an edge may end between two pixels.
        EqualColumns FindEqual()
        {
            using var small = Sheet.Draw((int)box.Width, (int)box.Height, canvas =>
            {
                canvas.Translate(-box.Left, -box.Top);
                picture.Draw(canvas, shown: shown);
            });
            var (first, last) = EqualColumns.Longest(small, (int)fromX[1], (int)fromX[2]);
            return EqualColumns.Between(Stretched(first + 1), Stretched(last - 1));
        }

        float Stretched(float x) => toX[1] + (x - fromX[1]) * (toX[2] - toX[1]) / (fromX[2] - fromX[1]);
    }
}
