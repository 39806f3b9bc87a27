/*
 * Draws the egg board from the account's record and keeps it lively. Init can run again at each
 * change of the account: it adds missing shelves and eggs, hides surplus ones and refills the
 * rest. OnUpdate then picks from the same egg list for the wobble.
 */
namespace WindingKeep.Events;

/// <summary>The shelves of the egg house with four eggs each. Every two seconds a random egg may wobble.</summary>
public sealed class GroupDapTrungEvent : Component
{
    const int Columns = 4;
    const float Left = 23, Width = 920, FirstX = 115, Step = 230, Down = 216, ShelfHeight = 44, RoomForButton = 40, BetweenWobbles = 2;

    readonly List<DapTrungEventItem> listNVs = [];
    readonly List<SceneObject> shelves = [];
    TarvikScrollRect scroll = null!;
    float untilWobble = BetweenWobbles;

    internal static GroupDapTrungEvent Create(SceneObject page) => page.Add<GroupDapTrungEvent>(board => board.scroll = page.AddScroll(Left - 8, 0, Width + 16, page.Rect!.Height));

    public void Init(GamerDapTrungEventData data)
    {
        var eggs = data.DapTrungDatas;
        // Rounds up, so that 20 eggs need 5 shelves and 21 need 6.
        var rows = (eggs.Length + Columns - 1) / Columns;
        var content = scroll.content!.Object;
        while (shelves.Count < rows) shelves.Add(content.AddFrame("shelf", 4, DapTrungEventItem.Above + 8 + shelves.Count * Down, Width + 8, ShelfHeight).Object);
        for (var i = 0; i < shelves.Count; i++) shelves[i].SetActive(i < rows);
        for (var i = 0; i < Math.Max(listNVs.Count, eggs.Length); i++)
        {
            // Places go row by row: place 5 is column 1 of row 1, so x is 8 + 115 + 230 = 353.
            if (i == listNVs.Count) listNVs.Add(DapTrungEventItem.Create(content, 8 + FirstX + i % Columns * Step, DapTrungEventItem.Above + i / Columns * Down));
            listNVs[i].Object.SetActive(i < eggs.Length);
            if (i < eggs.Length) listNVs[i].SetInfo(eggs[i], i, data.ID);
        }
        scroll.content.SetSize(Width + 16, rows * Down + RoomForButton);
    }

    protected override void OnUpdate()
    {
        // Counts real time, also while there are no eggs yet.
        if ((untilWobble -= World.Time.RealDelta) > 0 || listNVs.Count == 0) return;
        untilWobble = BetweenWobbles;
        var egg = listNVs[World.LooksRandom.Range(0, listNVs.Count)];
        // A pick that is opened or hidden is not replaced, so wobbles get rarer as eggs are
        // opened.
        if (egg.data is null && egg.Object.ActiveInHierarchy) egg.Wobble();
    }
}
