namespace WindingKeep.SideModes;

/// <summary>Stars that circle around the head of a beaten enemy.</summary>
sealed class DizzyStars : Component
{
    const int Count = 3;
    const float Across = 100, Down = 26, Size = 74, Turns = 0.45f, Far = 0.7f;

    readonly SceneObject[] stars = new SceneObject[Count];

    public static void Create(SceneObject parent, float x, float y)
    {
        var made = parent.AddBox("Stars", x, y, 0, 0);
        var ring = made.Add<DizzyStars>();
        for (var i = 0; i < Count; i++) ring.stars[i] = made.AddIcon("Star", 0, 0, Size).Object;
    }

    /// <summary>Moves the stars on an ellipse. Those in front are larger.</summary>
    protected override void OnUpdate()
    {
        for (var i = 0; i < Count; i++)
        {
            var (sin, cos) = MathF.SinCos((float)(World.Time.RealTime * Turns + i / (double)Count) % 1 * MathF.Tau);
            stars[i].LocalPosition = new Vector3(cos * Across, -sin * Down, 0);
            stars[i].LocalScale = new Vector3((1 + Far + (1 - Far) * sin) / 2);
        }
    }
}
