namespace WindingKeep.Training;

/// <summary>Shows again and again how to drag a tower from one place to another. Hidden while the player drags.</summary>
sealed class CarryLesson : Component
{
    const float Seconds = 1.5f, Rest = 0.4f, Gap = 36, DotSize = 18, Bow = 46, GhostOpacity = 0.55f, Feet = 34, TowerScale = 0.95f, GhostScale = 0.82f;

    SceneObject carried = null!, all = null!;
    DottedWay way = null!;
    BattleDrag drag = null!;
    double begun;

    /// <summary>Places are on the canvas, counted from above. With isFree, a shadow of the tower stands where it is to go.</summary>
    public static CarryLesson Create(SceneObject parent, string tower, Vector2 from, Vector2 to, bool isFree)
    {
        var made = parent.AddFilled("Carry");
        var all = made.AddFilled("All");
        var picture = ConfigManager.GetTowerSkeleton(tower) ?? "";
        if (isFree) all.AddFigure(picture, to.X, to.Y + Feet, GhostScale, level: 1).Opacity = GhostOpacity;
        var side = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X)) * Bow;
        var way = all.AddWay([from, (from + to) / 2 + side, to], Gap, DotSize, Ink.Gold);
        var carried = all.AddBox("Carried", 0, 0, 0, 0);
        carried.AddFigure(picture, 0, Feet, TowerScale, level: 1);
        carried.AddHand(10, 20).Taps = false;
        var lesson = made.Add<CarryLesson>();
        (lesson.all, lesson.way, lesson.carried, lesson.drag) = (all, way, carried, made.World.Find<BattleDrag>()!);
        lesson.begun = made.World.Time.RealTime;
        lesson.OnUpdate();
        return lesson;
    }

    public bool IsDragging => drag.IsDragging;

    protected override void OnUpdate()
    {
        if (all.Active == drag.IsDragging)
        {
            all.SetActive(!drag.IsDragging);
            begun = World.Time.RealTime;
        }
        var share = (float)((World.Time.RealTime - begun) % (Seconds + Rest) / Seconds);
        var place = way.At(Math.Clamp(share, 0, 1));
        carried.Position = new Vector3(place.X, Canvas.FromTop(place.Y), 0);
    }
}
