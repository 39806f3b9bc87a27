namespace WindingKeep.TableMaker;

/// <summary>The boards as they lie on the screen. Spaces separate the rows. 1 2 3 gates, E the base, # rock, ~ water, . open ground.</summary>
static class Boards
{
    static readonly string[] pictures =
    [
        "..1.... ....... ....... ....### ....... ....... ###.... ....... ....... ....E..",
        "......1 .~~.... ~~...## ....... ....... ....... ....... ##...~~ ....~~. E......",
        "...1... ....... .#...#. ....... ...#... ....... .#...#. ....... ...#... ...E...",
        "1...... ....... ..#.#.. ....... ~~...~~ ....... ..#.#.. ......2 ....... E......",
        "1.....2 ....... ...~... ..~~~.. .~~#~~. ..~~~.. ...~... ....... ..#.#.. ...E...",
        "..1.... ....... .###... ....... ....... ...###. ....... ....... .###... ....E..",
        "1..2.... ........ .##..##. ........ ...~~... ...~~... ...~~... ........ .##..##. ........ ........ 3......E",
        "1......2 ........ ..#..#.. ........ .##..##. ........ ...##... ........ .##..##. ........ ..#..#.. ...E....",
        "1..2...3 ........ .#....#. ...~~... ..~~~~.. ........ .#....#. ........ ...##... ........ .#....#. ....E...",
        "1....... ........ .####... ........ .......2 ...~~~~. ........ ........ .####... ........ ........ 3......E",
    ];

    /// <summary>The enemies' way leads past the archers, and reaches the castle from above, where the lesson makes it longer.</summary>
    const string Tutorial = ".1..... ....... ....... ....... ....... ...#### ....... ....... ....... ....... ...#E..";
    const string Duel = "1........ ......... ..#...#.. ......... ..#...#.. ......... ........E";

    public static BoardChapter Chapter(int index) => Read("Chapter_Name_" + (index + 1), pictures[index]);

    public static BoardChapter DuelBoard => Read("PvP", Duel);

    public static BattleGroundData Table => new()
    {
        chapterBoards = [.. Enumerable.Range(0, pictures.Length).Select(Chapter)],
        tutorialBoardInfors = Read("Tutorial", Tutorial),
        camInfors = [Camera(10, 7), Camera(11, 7), Camera(12, 8), Camera(15, 9)],
    };

    public static BoardChapter Read(string name, string picture)
    {
        var rows = picture.Split(' ');
        (char Sign, BLOCKTYPE Type)[] kinds =
        [
            ('1', BLOCKTYPE.GATE1), ('2', BLOCKTYPE.GATE2), ('3', BLOCKTYPE.GATE3), ('E', BLOCKTYPE.END), ('#', BLOCKTYPE.OBSTACLE), ('~', BLOCKTYPE.WATER),
        ];
        return new BoardChapter
        {
            codeNameChapter = name,
            size = new Vector2Board(rows.Length, rows[0].Length),
            boardInfors = [.. kinds.Select(k => new BoardInfor { type = k.Type, pos = Cells(rows, k.Sign) }).Where(b => b.pos!.Length > 0)],
        };
    }

    static Vector2Board[] Cells(string[] rows, char sign) =>
        [.. from x in Enumerable.Range(0, rows.Length) from y in Enumerable.Range(0, rows[x].Length) where rows[x][y] == sign select new Vector2Board(x + 1, y + 1)];

    /// <summary>Returns the camera with which a board of this size fills the room between the bars above and the hand below.</summary>
    static CamInfor Camera(int x, int y)
    {
        var pixels = Math.Min(1040f / y, 1250f / x);
        return new CamInfor
        {
            codeName = $"size{x}x{y}", size = 960 / pixels,
            positionX = (x + 1) / 2f + 135 / pixels, positionY = (y + 1) / 2f, sizeBgX = x + 12, sizeBgY = y + 6,
        };
    }
}
