/*
 * Lays pictures out as a table with one row for each clip and eight moments of it from left to
 * right. Rows turns every argument after the output path into pairs of picture and clip; Run
 * scales and centres each pair in its cells and saves the table.
 */
namespace WindingKeep.Workbench.Commands;

sealed class LookCommand : Command
{
    const int Cell = 190;

    public override string Name => "look";
    public override string Usage => "OUT.png PICTURE...";
    public override string Help => "Draws pictures like towers/Magic or ui/button:green, with several moments of each of their clips.";

    public override int Run(Arguments arguments)
    {
        var output = arguments.Word(0, "OUT.png");
        var rows = arguments.Plain.Skip(1).SelectMany(Rows).ToList();
        using var surface = SKSurface.Create(new SKImageInfo(Cell * 8, Cell * Math.Max(1, rows.Count)));
        surface.Canvas.Clear(new SKColor(0xFF8FC262));
        var bakery = new Bakery();
        for (var row = 0; row < rows.Count; row++)
        {
            var (picture, clip) = rows[row];
            // The longer side fills 90 % of the cell: a box 380 wide gets the scale 0.45 and
            // becomes 171 pixels.
            var scale = Cell * 0.9f / MathF.Max(picture.Box.Width, picture.Box.Height);
            for (var column = 0; column < 8; column++)
            {
                // Dividing by 7 puts the last of the 8 columns exactly at the clip's end.
                var image = bakery.Frames(picture, clip, scale).At((clip?.Length ?? 0) * column / 7f);
                var x = (column + 0.5f) * Cell - picture.Box.MidX * scale;
                var y = (row + 0.5f) * Cell - picture.Box.MidY * scale;
                image.Draw(surface.Canvas, x + image.Left, y + image.Top, new SKSamplingOptions(SKFilterMode.Nearest));
                // Without a clip there is only one moment to show.
                if (clip is null) break;
            }
        }
        Film.Save(surface, output);
        return 0;
    }

    static IEnumerable<(Picture, Clip?)> Rows(string name)
    {
        var parts = name.Split(':');
        var picture = GameContent.Shared.Pictures.Get(parts[0], parts.Length > 1 ? parts[1] : null);
        return picture.Clips.Names.Any() ? picture.Clips.Names.Select(n => (picture, picture.Clips.Find(n))) : [(picture, null)];
    }
}
