namespace WindingKeep.Events;

/// <summary>The festival's lanterns, one for each task. When a task is claimed, a spark flies to the next lantern and lights it.</summary>
sealed class LanternGarland : Component
{
    const float Width = 964, CordHeight = 80, Size = 86, Ratio = 156f / 120, HookBelow = 14, Sag = 240;
    const float SwingDegrees = 3, SwingSeconds = 2.6f, SparkSeconds = 0.55f, SparkSize = 170, StarSize = 56, FirstScale = 1.3f, LightSeconds = 0.4f, WaveStep = 0.09f;

    static readonly string[] colours = ["red", "gold", "cyan", "pink", "lime", "violet"];

    // Semitones by which each lantern's sound is raised, so that the lanterns play a rising tune.
    static readonly float[] tunes = [0, 2, 4, 7, 9, 12];

    readonly List<Image> lanterns = [];
    int lit = -1;

    protected override void OnWake() => Object.AddImage("ui/cord", 0, 0, Width, CordHeight);

    public void Show(int tasks, int claimed)
    {
        if (lanterns.Count != tasks) Hang(tasks);
        for (var i = 0; i < tasks; i++)
            if (i < claimed && i >= lit && lit >= 0) Light(i, i - lit);
            else Paint(i, i < claimed);
        lit = claimed;
    }

    void Hang(int count)
    {
        foreach (var lantern in lanterns) lantern.Object.Destroy();
        lanterns.Clear();
        lit = -1;
        var size = MathF.Min(Size, Width / count * 0.7f);
        for (var i = 0; i < count; i++)
        {
            var t = (i + 0.5f) / count;
            var made = Pieces.Begin(Object, $"Lantern{i}", 0, 0, size, size * Ratio);
            made.Rect!.Pivot = new Vector2(0.5f, 1);
            made.Rect.Place(Width * t - size / 2, HookBelow + Sag * t * (1 - t) - 24 * size / 120, size, size * Ratio);
            if (ReadingOrder.IsMirrored(Object)) made.Rect.Mirror();
            lanterns.Add(made.Add<Image>());
            made.Ready();
        }
    }

    void Paint(int lantern, bool isLit) => lanterns[lantern].SetPicture("ui/lantern", colours[lantern % colours.Length], isLit ? "glow on" : "off");

    /// <summary>
    /// Lights a lantern with a spark from the middle of the screen, where the reward was shown. "after" delays it by so many steps.
    /// </summary>
    void Light(int lantern, int after)
    {
        Paint(lantern, false);
        var goal = lanterns[lantern].Object;
        var (min, size) = goal.Rect!.OnCanvas;
        var spark = Object.Parent!.AddPicture("ui/rays", 0, 0, SparkSize, parts: "glow").Object;
        spark.AddIcon("Star", SparkSize / 2, SparkSize / 2, StarSize);
        var (from, to) = (new Vector3(Canvas.Width / 2, Canvas.Height / 2, 0), new Vector3(min + size / 2, 0));
        spark.Position = from;
        Tween.Share(spark, SparkSeconds, t => spark.Position = Vector3.Lerp(from, to, t) + new Vector3(0, 120 * MathF.Sin(t * MathF.PI), 0))
            .Ease(Ease.InOutQuad).After(after * WaveStep).InRealTime().OnDone(() =>
        {
            spark.Destroy();
            Paint(lantern, true);
            goal.LocalScale = new Vector3(FirstScale);
            Tween.ScaleTo(goal, 1, LightSeconds).Ease(Ease.OutQuad).InRealTime();
            QuarnTools.PlaySound("lantern_lit", tune: tunes[lantern % tunes.Length]);
            if (lantern == lanterns.Count - 1) Celebrate();
        });
    }

    /// <summary>Lets a wave run through the garland once all lanterns are lit.</summary>
    void Celebrate()
    {
        QuarnTools.PlaySound("upgrade_power");
        for (var i = 0; i < lanterns.Count; i++)
        {
            var lantern = lanterns[i].Object;
            Tween.PunchScale(lantern, new Vector3(0.25f), 0.8f, 3).After(i * WaveStep).InRealTime();
        }
    }

    /// <summary>Swings the lit lanterns, each at its own pace.</summary>
    protected override void OnUpdate()
    {
        for (var i = 0; i < Math.Min(lit, lanterns.Count); i++)
            lanterns[i].Object.LocalRotation = new Vector3(0, 0, SwingDegrees * (float)Math.Sin(World.Time.RealTime / (SwingSeconds + 0.2 * (i % 3)) * Math.Tau + i * 1.7));
    }
}
