namespace WindingKeep.Interface;

/// <summary>Shows what a bag holds, tile after tile, in rows around the middle. Tiles are used again.</summary>
public sealed class SumariesContainer : Component
{
    const float Step = 0.1f, Size = 200, Across = 224, Down = 232;
    const int Columns = 4;

    readonly List<ItemChung> childrens = [];
    readonly List<(string Code, string Count)> shown = [];

    /// <summary>How much room so many tiles take.</summary>
    public static float HeightFor(int count) => (count + Columns - 1) / Columns * Down;

    /// <summary>A second bag comes after the first.</summary>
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
        var left = (Object.Rect!.Width - (inRow - 1) * Across - Size) / 2 + number % Columns * Across;
        childrens[number].Object.PutAt(left, number / Columns * Down, Size, MathF.Round(Size * 1.04f));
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
