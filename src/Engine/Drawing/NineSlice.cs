using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>Stretches a picture in nine pieces, so that its border keeps its shape.</summary>
static class NineSlice
{
    public static Baked Draw(Picture picture, int width, int height, float corners, string? parts)
    {
        var slice = picture.Slice;
        corners = MathF.Min(corners, MathF.Min(width / (slice.Left + slice.Right), height / (slice.Top + slice.Bottom)));
        float[] fromX = [0, slice.Left, picture.Box.Width - slice.Right, picture.Box.Width];
        float[] fromY = [0, slice.Top, picture.Box.Height - slice.Bottom, picture.Box.Height];
        float[] toX = [0, MathF.Round(slice.Left * corners), MathF.Round(width - slice.Right * corners), width];
        float[] toY = [0, MathF.Round(slice.Top * corners), MathF.Round(height - slice.Bottom * corners), height];
        var shown = picture.Choose(parts);
        var image = Sheet.Draw(width, height, canvas =>
        {
            for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var from = new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]);
                var to = new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]);
                if (from.Width <= 0 || from.Height <= 0 || to.Width <= 0 || to.Height <= 0) continue;
                canvas.Save();
                canvas.ClipRect(to);
                canvas.Translate(to.Left, to.Top);
                canvas.Scale(to.Width / from.Width, to.Height / from.Height);
                canvas.Translate(-from.Left - picture.Box.Left, -from.Top - picture.Box.Top);
                picture.Draw(canvas, shown: shown);
                canvas.Restore();
            }
        });
        return EqualColumns.Bake(image);
    }
}
