namespace WindingKeep.Rewards;

/// <summary>Shows a reward's items as tiles, one after another, in centred rows. The tiles are reused.</summary>
public sealed class SumariesContainer : Component
{
    const float Step = 0.1f, Usual = 200, Gap = 24, RowGap = 32;

    readonly List<ItemChung> childrens = [];
    readonly List<(string Code, string Count)> shown = [];

    /// <summary>The size of a tile.</summary>
    public float Size { get; set; } = Usual;

    int Rows
    {
        get
        {
            var most = Math.Max(1, (int)((Object.Rect!.Width + Gap) / (Size + Gap)));
            return (shown.Count + most - 1) / most;
        }
    }

    /// <summary>The number of tiles per row. All rows are about equally long.</summary>
    int Columns => (shown.Count + Rows - 1) / Rows;

    /// <summary>The height that all rows after the first one need.</summary>
    public float MoreRoom => Math.Max(0, Rows - 1) * (Size + RowGap);

    /// <summary>The height that this many tiles need, with four in a row.</summary>
    public static float HeightFor(int count) => (count + 3) / 4 * (Usual + RowGap);

    /// <summary>Shows a reward. When called again, the new items are added after the earlier ones.</summary>
    public void LoadContainer(GeneralReward? generalReward)
    {
        var first = shown.Count;
        shown.AddRange(RewardSummary.Of(generalReward));
        for (var i = 0; i < shown.Count; i++) Place(i);
        StartRoutine(Reveal(first));
    }

    protected override void OnDisable()
    {
        shown.Clear();
        foreach (var item in childrens) item.Object.SetActive(false);
    }

    void Place(int number)
    {
        if (number == childrens.Count)
        {
            var made = Object.AddTile("", "", 0, 0, Size).Object;
            made.SetActive(false);
            childrens.Add(made.Add<ItemChung>());
        }
        var inRow = Math.Min(Columns, shown.Count - number / Columns * Columns);
        var left = (Object.Rect!.Width - (inRow - 1) * (Size + Gap) - Size) / 2 + number % Columns * (Size + Gap);
        childrens[number].Object.PutAt(left, number / Columns * (Size + RowGap), Size, MathF.Round(Size * 1.04f));
    }

    IEnumerator<Wait> Reveal(int first)
    {
        for (var i = first; i < shown.Count; i++)
        {
            childrens[i].Object.SetActive(true);
            childrens[i].SetItemInRewardChung(shown[i].Code, shown[i].Count);
            yield return Wait.Real(Step);
        }
    }
}
