/*
 * Fills a world with moving figures and a still interface, warms it up, and logs 300 full frames.
 * Afterwards BareLoop records which images one picture copies and repeats just these copies on a
 * surface of its own. The distance between the two times is what everything besides copying costs.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>
/// Measures a steady scene of 150 moving figures, 80 interface pictures and 40 labels, and for comparison a bare loop that copies the same
/// images.
/// </summary>
sealed class FrameMeasure : Measure
{
    const int Figures = 150, Pictures = 80, Labels = 40;
    const int Warmup = 240, Frames = 300;

    public override void Run(Action<string, double> report)
    {
        using var world = new World(resources: GameContent.Shared).Entered();
        Fill(world);
        using var film = new Film(world, 1080, 1920);
        for (var i = 0; i < Warmup; i++) film.Step();

        var log = new FrameLog();
        for (var i = 0; i < Frames; i++) log.Watch(film.Step);
        report("frame.allocated_bytes", Median(log.Bytes));
        report("frame.ms", Median(log.Milliseconds));
        report("frame.bare_loop_ms", BareLoop(film));
    }

    static double BareLoop(Film film)
    {
        // The painter notes its copies while it has a journal. One drawing fills it, and null ends
        // the noting, so that the list holds exactly one picture.
        var copies = film.Renderer.Painter.Journal = [];
        film.Draw();
        film.Renderer.Painter.Journal = null;
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920, SKColorType.Bgra8888, SKAlphaType.Premul));
        var times = new List<double>(Frames);
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            // Nothing is cleared between rounds, because only the time of the copying counts and
            // not what the surface shows.
            foreach (var (image, x, y) in copies) image.Draw(surface.Canvas, x, y, new SKSamplingOptions(SKFilterMode.Nearest));
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        GC.KeepAlive(surface);
        return Median(times);
    }

    static void Fill(World world)
    {
        string[] figures = ["enemies/NormalBot", "enemies/FireCat", "enemies/BeetleBot", "towers/Crossbow", "towers/Magic", "towers/Hydra"];
        for (var i = 0; i < Figures; i++)
        {
            var thing = world.Create("Figure");
            thing.Add<Figure>(f => f.Size = 0.9f).SetPicture(figures[i % figures.Length]);
            // A different phase puts each figure at another point of its walk. With equal phases
            // all of them would stand in one spot.
            thing.Add<Walker>(w => w.Phase = i);
        }
        var root = world.Create("Interface");
        root.Add<InterfaceRoot>();
        string[] icons = ["Gold", "Gem", "Shard", "ATK", "RANGE", "Trophy", "Mail", "Quests"];
        for (var i = 0; i < Pictures; i++)
        {
            var picture = root.CreateChild("Picture");
            // Ten to a row, 105 apart: picture 37 is in column 7 of row 3, at 755, 335. The eighth
            // row ends at 851, above the labels that begin at 1000.
            picture.Add<Rect>().Place(20 + i % 10 * 105, 20 + i / 10 * 105, 96, 96);
            var image = picture.Add<Image>();
            if (i % 2 == 0) (image.Fit, image.Corners) = (ImageFit.Sliced, 0.7f);
            // Even numbers are slots and odd ones icons. Halving i first makes 1, 3, 5 into 0, 1,
            // 2, so all eight icons get their turn; i alone would reach only every second name.
            image.SetPicture(i % 2 == 0 ? "ui/slot" : "icons/" + icons[i / 2 % icons.Length], i % 2 == 0 ? "Epic" : null);
        }
        for (var i = 0; i < Labels; i++)
        {
            var label = root.CreateChild("Label");
            label.Add<Rect>().Place(20 + i % 5 * 210, 1000 + i / 5 * 60, 200, 50);
            label.Add<Label>().Text = $"Wave {i}";
        }
    }

    sealed class Walker : Component
    {
        public int Phase { get; set; }

        protected override void OnStep()
        {
            var turn = (float)World.Time.GameTime * 0.5f + Phase;
            Position = new Vector3(MathF.Sin(turn * 0.7f) * 6, 0, MathF.Cos(turn) * 3.6f);
            // The order follows X between -600 and 600 and so keeps changing during the walk. Fill
            // adds the Figure before the Walker, so it is there to be found.
            Get<Figure>()!.Order = (int)(Position.X * 100);
        }
    }
}
