namespace WindingKeep.Interface.Kit;

public static class Figures
{
    /// <summary>Puts a tower on the plate of its level.</summary>
    public static void StandOnPlate(this FigureImage tower, TOWERLEVEL level) => tower.SetUnder(ConfigManager.TowerBase, ConfigManager.GetTowerPlate(level));

    /// <summary>Adds a moving figure with its feet at the given place. A level above 0 puts a tower on the plate of that level.</summary>
    public static FigureImage AddFigure(this SceneObject parent, string figure, float x, float ground, float scale = 1, bool flipped = false, int level = 0)
    {
        const float Size = 100;
        var made = Pieces.Begin(parent, "Figure", x - Size / 2, ground - Size / 2, Size, Size);
        var image = made.Add<FigureImage>();
        (image.Scale, image.Flipped) = (scale, flipped);
        image.SetPicture(figure);
        if (level > 0) image.StandOnPlate((TOWERLEVEL)(level - 1));
        made.Ready();
        return image;
    }

    /// <summary>Adds a still figure that is seen through a window.</summary>
    public static Portrait AddPortrait(this SceneObject parent, string figure, float left, float top, float width, float height, float radius = 18)
    {
        var made = Pieces.Begin(parent, "Portrait", left, top, width, height);
        var portrait = made.Add<Portrait>();
        (portrait.FigureName, portrait.Radius) = (figure, radius);
        made.Ready();
        return portrait;
    }

    /// <summary>Lets the figure jump for joy.</summary>
    public static void Hop(this FigureImage figure, float height = 60)
    {
        const float Seconds = 0.35f;
        var (thing, rest) = (figure.Object, figure.Object.LocalPosition);
        Tween.Share(figure, Seconds, t => thing.LocalPosition = rest + new Vector3(0, height * MathF.Sin(t * MathF.PI), 0)).Ease(Ease.Linear).InRealTime();
    }

    /// <summary>Replaces the still figure of a portrait with a moving one in the same window. The caller still has to set its picture.</summary>
    public static FigureImage Enliven(this Portrait portrait)
    {
        var size = portrait.Rect.Size;
        var window = portrait.Object.Parent!.AddBox("Window", 0, 0, size.X, size.Y);
        (window.SiblingIndex, window.LocalPosition) = (portrait.Object.SiblingIndex, portrait.Object.LocalPosition);
        window.Add<Mask>();
        var unit = MathF.Min(size.X, size.Y) / Portrait.UnitsAcross * portrait.Zoom;
        portrait.Object.SetActive(false);
        return window.AddFigure("", size.X / 2, size.Y + Portrait.GroundBelow * unit, unit);
    }
}
