namespace WindingKeep.Engine;

/// <summary>Stretches a picture in nine pieces, so that its border keeps its shape.</summary>
readonly struct NineSlice
{
    readonly Picture picture;
    readonly ulong shown;
    readonly float[] fromX, fromY, toX, toY;

    public NineSlice(Picture picture, ulong shown, int width, int height, float corners)
    {
        (this.picture, this.shown) = (picture, shown);
        var (slice, box) = (picture.Slice, picture.Box);
        corners = MathF.Min(corners, MathF.Min(width / (slice.Left + slice.Right), height / (slice.Top + slice.Bottom)));
        fromX = [0, slice.Left, box.Width - slice.Right, box.Width];
        fromY = [0, slice.Top, box.Height - slice.Bottom, box.Height];
        toX = [0, MathF.Round(slice.Left * corners), MathF.Round(width - slice.Right * corners), width];
        toY = [0, MathF.Round(slice.Top * corners), MathF.Round(height - slice.Bottom * corners), height];
    }

    /// <summary>Finds the columns in the middle of the picture that look like their neighbours, in units of the picture.</summary>
    public static (int From, int To) FindEqual(Picture picture, ulong shown)
    {
        var box = picture.Box;
        using var small = Sheet.Draw((int)box.Width, (int)box.Height, canvas =>
        {
            canvas.Translate(-box.Left, -box.Top);
            picture.Draw(canvas, shown: shown);
        });
        return EqualColumns.Longest(small, (int)picture.Slice.Left, (int)(box.Width - picture.Slice.Right));
    }

    /// <summary>Returns where these columns lie in the stretched picture.</summary>
    public EqualColumns Stretch((int From, int To) equal) => EqualColumns.Between(Stretched(equal.From), Stretched(equal.To));

    float Stretched(float x) => toX[1] + (x - fromX[1]) * (toX[2] - toX[1]) / (fromX[2] - fromX[1]);

    public Baked Draw(EqualColumns equal)
    {
        var pieces = this;
        var image = Sheet.Draw((int)toX[3] - equal.Spared, (int)toY[3], canvas => equal.DrawNarrow(canvas, pieces.DrawPieces), canShare: true);
        return new Baked(image, 0, 0, equal);
    }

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
            canvas.Translate(-from.Left - picture.Box.Left, -from.Top - picture.Box.Top);
            picture.Draw(canvas, shown: shown);
            canvas.Restore();
        }
    }
}
