/*
 * Fills a world with rows of towers, enemies, gates, lines, effects and labels for one picture.
 * The base class makes the world and the film, calls SetUp and saves the result. SetUp places the
 * lasting things, lets a second pass, adds the short-lived ones and runs the film a little
 * further. Nearly everything goes through Stand, which puts one visual on a cell counted from the
 * middle.
 */
namespace WindingKeep.Workbench.Commands;

/// <summary>Everything that can stand on a board, in its states: to be seen side by side.</summary>
sealed class BoardCommand : DrawingCommand
{
    const float TowerSize = 0.92f, EnemySize = 0.86f;

    public override string Name => "board";
    public override string Usage => "OUT.png [--size WxH] [--after SECONDS]";
    public override string Help => "draws towers of all levels, enemies, looks, effects, ranges and labels as a battle shows them";

    protected override void SetUp(World world, Film film, Arguments arguments)
    {
        world.Camera.Size = 7.68f;
        Ground(world);
        Towers(world);
        Enemies(world);
        Signs(world);
        // The lasting things get a second to settle. Effects and flying labels come after it, so
        // that they are only --after seconds old in the picture; added earlier, they would be a
        // second older.
        film.Run(1);
        Events(world);
        film.Run(arguments.Float("after", 0.15f));
    }

    /// <summary>Row and column from the middle of the picture.</summary>
    static T Stand<T>(World world, float row, float column, Action<T> setUp) where T : BoardVisual, new()
    {
        // Rows run along x and columns along z, with y left at 0. The object is named after the
        // type of its visual, and setUp is handed to Add with the new part.
        var thing = world.Create(typeof(T).Name);
        thing.Position = new Vector3(row, 0, column);
        return thing.Add(setUp);
    }

    static void Ground(World world)
    {
        // 15 rows of 9 tiles, light and neutral in turn like a chessboard. A negative odd sum has
        // the remainder -1, which is also not 0, so the pattern holds across the middle.
        for (var row = -7; row <= 7; row++)
        for (var column = -4; column <= 4; column++)
            Stand<Sprite>(world, row, column, s => s.Sorting = SortingLayer.Ground)
                .SetPicture("tiles/path", "meadow", (row + column) % 2 == 0 ? "light" : "neutral");
    }

    static Figure Tower(World world, string name, int level, float row, float column)
    {
        // The order grows with the row, so -4.3 gives -43 and -4 gives -40. The factor 10 keeps
        // such fractions of a row apart when the number is cut to an integer.
        var tower = Stand<Figure>(world, row, column, f => (f.Size, f.Order) = (TowerSize, (int)(row * 10)));
        tower.SetPicture("towers/" + name);
        (tower.Under, tower.UnderParts) = (world.Resources.Pictures.Get(ConfigManager.TowerBase), ConfigManager.GetTowerPlate((TOWERLEVEL)(level - 1)));
        return tower;
    }

    static void Towers(World world)
    {
        string[] names = ["Crossbow", "Magic", "Bombard", "Hydra", "Blaze", "Ninja", "Solar"];
        // The level rises with the column: Crossbow has level 1 at column -3, Solar level 7 at
        // column 3. Tower takes levels from 1 and subtracts one for the enum.
        for (var i = 0; i < names.Length; i++) Tower(world, names[i], i + 1, -6, i - 3);
        var looks = Enum.GetValues<Look>();
        for (var i = 0; i < looks.Length; i++) Tower(world, "Pirate", 3, -5, i - 3).Look = looks[i];
        Tower(world, "Pirate", 3, -4, 3).Opacity = 0.35f;
        Tower(world, "Wukong", 2, -4, -3);
        Stand<Sprite>(world, -4, -2, s => s.Ground = Figure.UsualGround).SetPicture("tiles/meadow-rock-1");
        Tower(world, "Wukong", 2, -4.3f, -2).SetFloat("onCloud", 1);
        // These triggers are set before the first second of film, so attack and skill are 1.15
        // seconds old in the picture by default.
        Tower(world, "Crossbow", 2, -4, 0).SetTrigger("isAttack");
        Tower(world, "Magic", 2, -4, 1).SetTrigger("isSkill");
        // Centred on the attacking Crossbow, which stands on the same cell.
        Stand<RangeCircle>(world, -4, 0, c => c.Radius = 1.8f);
    }

    static void Enemies(World world)
    {
        string[] names = ["NormalBot", "FireCat", "Spider", "JellyFish", "Bear", "Shark", "Witch"];
        for (var i = 0; i < names.Length; i++)
        {
            // Each enemy stands twice in its column, facing the usual way in row -2 and left in
            // row -1.
            Stand<Figure>(world, -2, i - 3, f => f.Size = EnemySize).SetPicture("enemies/" + names[i]);
            Stand<Figure>(world, -1, i - 3, f => (f.Size, f.FacesLeft) = (EnemySize, true)).SetPicture("enemies/" + names[i]);
        }
    }

    static void Signs(World world)
    {
        Gate(world, -3, "1", asleep: false);
        Gate(world, -2, "2", asleep: true);
        Stand<Figure>(world, 0.4f, 0, _ => { }).SetPicture("tiles/base");
        Stand<Line>(world, 0, 0, l => (l.Dots, l.Width) = (0.28f, 0.13f)).SetPoints([new(1, 0, -3), new(1, 0, 3)]);
        Stand<Line>(world, 0, 0, l => (l.Colour, l.Core, l.Width) = (new SKColor(0xFFF23D93), SKColors.White, 0.16f)).SetPoints([new(1.5f, 0, -3), new(1.5f, 0, 3)]);
        // Seven shots turned in steps of 45 degrees, from 0 to 270, show the picture at different
        // angles.
        for (var i = 0; i < 7; i++) Stand<Sprite>(world, 2, i - 3, s => s.Degrees = i * 45).SetPicture("shots/Crossbow");
        Stand<Particles>(world, 0.3f, 3, p => (p.Flows, p.Size) = (true, 0.3f)).SetPicture("icons/Star");
    }

    static void Gate(World world, float column, string number, bool asleep)
    {
        var gate = Stand<Figure>(world, 0.4f, column, _ => { });
        gate.SetPicture("tiles/gate");
        gate.ShowPart("asleep", asleep);
        // The picture itself says where the number goes: Y is the height, turned from picture
        // units into cells below, and Z the size of the text. It must be set before this line and
        // have a label, otherwise this throws.
        var place = gate.Picture!.Label!.Value;
        Stand<BoardLabel>(world, 0.4f, column,
            l => (l.Text, l.Style, l.Ground, l.Order) = (number, new TextStyle { Size = place.Z }, Figure.UsualGround + place.Y / Figure.UnitsPerCell, 1));
    }

    static void Events(World world)
    {
        string[] names = ["Crossbow", "Blaze", "Slow", "Hydra", "Stormeye", "Blinder", "explosion", "merge", "summon",
            "place-dust", "level-up", "enemy-death-puff", "base-hit", "Radiance"];
        // Integer division breaks the names into rows of seven: index 9 lands in row 3.6 + 1.5 =
        // 5.1 and column 9 % 7 - 3 = -1.
        for (var i = 0; i < names.Length; i++) Stand<Effect>(world, 3.6f + i / 7 * 1.5f, i % 7 - 3, _ => { }).SetPicture("effects/" + names[i]);
        // Covers plain digits, colour markup, a picture within the text, accented Vietnamese
        // letters and Arabic, which runs from right to left.
        string[] texts = ["125", "<#FFD84A>980</color>", "<sprite name=\"Gem\">3", "Miss", "Trượt", "أخطأ"];
        for (var i = 0; i < texts.Length; i++) Stand<BoardLabel>(world, 6.3f, i - 2.5f, l => l.Text = texts[i]);
        Stand<Particles>(world, 6.3f, 3.2f, p => (p.Size, p.Gravity) = (0.3f, 4)).SetPicture("icons/Gold");
    }
}
