using WindingKeep.Engine;

namespace WindingKeep.Interface.Kit;

public static class Figures
{
    /// <summary>A living figure with its feet at a place. A tower may stand on the base of its level.</summary>
    public static FigureImage AddFigure(this SceneObject parent, string figure, float x, float ground, float scale = 1, bool flipped = false, int level = 0)
    {
        const float Size = 100;
        var made = Pieces.Begin(parent, "Figure", x - Size / 2, ground - Size / 2, Size, Size);
        var image = made.Add<FigureImage>();
        (image.Scale, image.Flipped) = (scale, flipped);
        image.SetPicture(figure);
        if (level > 0) image.SetUnder("towers/Base", $"shadow level{level}");
        made.Ready();
        return image;
    }
}
