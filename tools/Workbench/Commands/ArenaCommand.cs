using System.Globalization;
using System.Numerics;
using SkiaSharp;
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Commands;

/// <summary>Lets towers and enemies meet: in figures alone, or also on a strip of the board for each moment.</summary>
sealed class ArenaCommand : Command
{
    const int Width = 1080, Height = 1920, Strip = 560;

    public override string Name => "arena";
    public override string Usage => "--tower X[,Y...] [--enemy NormalBot] [--film OUT.png] [--level 1] [--skill LightningAtk] [--after 4] [--moments 6] [--every 0.1]";
    public override string Help => "lets up to six towers shoot at passing enemies and tells what damage they do; with --film it draws them moment by moment";

    public override int Run(Arguments arguments)
    {
        var towers = arguments.Text("tower", "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (towers.Length == 0) throw new UsageException("--tower is missing");
        using var world = new World(resources: GameContent.Shared);
        using var scope = world.Enter();
        using var film = new Film(world, Width, Height);
        var fight = new Fight(world, arguments.Text("enemy", "NormalBot"));
        PlaceCamera(world);
        var level = (TOWERLEVEL)((int)arguments.Float("level", 1) - 1);
        for (var i = 0; i < towers.Length; i++) fight.Put(i, towers[i], level, Items(arguments.Text("skill", "")));
        if (arguments.Float("after", 4) > 0) fight.Begin();
        Run(fight, arguments.Float("after", 4));

        if (arguments.Text("film", "") is { Length: > 0 } output) Draw(fight, film, output, arguments);
        if (fight.Damage > 0) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{fight.Damage / world.Time.GameTime:0.0} damage per second"));
        return world.Log.Errors > 0 ? 1 : 0;
    }

    static void Draw(Fight fight, Film film, string output, Arguments arguments)
    {
        var moments = (int)arguments.Float("moments", 6);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Strip * moments));
        for (var i = 0; i < moments; i++)
        {
            using var image = film.Take();
            var strip = new SKRect(0, (Height - Strip) / 2, Width, (Height + Strip) / 2);
            surface.Canvas.DrawImage(image, strip, new SKRect(0, i * Strip, Width, (i + 1) * Strip - 4), new SKSamplingOptions(SKFilterMode.Nearest));
            Run(fight, arguments.Float("every", 0.1f));
        }
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(output, data.ToArray());
    }

    static void Run(Fight fight, float seconds)
    {
        for (var frames = (int)MathF.Round(seconds / (float)Clock.UsualFrame); frames > 0; frames--) fight.Step();
    }

    static List<CompleteItemInfor>? Items(string skill)
    {
        if (skill.Length == 0) return null;
        if (!Enum.TryParse<AdditionalSkill>(skill, out var known)) throw new UsageException($"Skills are {string.Join(", ", Enum.GetNames<AdditionalSkill>())}");
        return [new CompleteItemInfor(new ItemType(ITEMTYPE.item_atk, 3, [new AdditionalSkillType(known, 3)]))];
    }

    static void PlaceCamera(World world)
    {
        (world.Camera.Size, world.Camera.Position) = (Height / (2f * Width / (Fight.Columns + 0.2f)), new Vector3(2, 0, (Fight.Columns + 1) / 2f));
        for (var row = 0; row <= Fight.Rows + 1; row++)
        for (var column = 0; column <= Fight.Columns + 1; column++)
        {
            var ground = world.Create("Ground");
            ground.Position = new Vector3(row, 0, column);
            ground.Add<Sprite>(s => s.Sorting = SortingLayer.Background).SetPicture("tiles/path", "meadow", (row + column) % 2 == 0 ? "light" : "neutral");
        }
    }
}
