namespace WindingKeep.Events;

/// <summary>The page on which festival money is exchanged for prizes. A skin gets a wide card, and sold out prizes move to the end.</summary>
sealed class GameEventGroupDoithuong
{
    const float Left = 23, Width = 920, Gap = 16, RoomForButton = 84;
    const int Columns = 3;

    readonly List<DoiThuongEventLimit> listNVs = [];
    readonly TarvikScrollRect scrollView;

    public GameEventGroupDoithuong(SceneObject page) => scrollView = page.AddScroll(Left, 0, Width, page.Rect!.Height);

    /// <summary>Set before the prizes are refilled, so that the next update shows them with an entrance animation.</summary>
    public bool IsRenewed { get; set; }

    public void Init(GamerEventData data)
    {
        for (var i = 0; i < Math.Max(listNVs.Count, data.Exchanges.Length); i++)
        {
            if (i == listNVs.Count) listNVs.Add(DoiThuongEventLimit.Create(scrollView.content!.Object, DoiThuongEventLimit.IsSkin(data.Exchanges[i])));
            listNVs[i].Object.SetActive(i < data.Exchanges.Length);
            if (i < data.Exchanges.Length) listNVs[i].SetInfo(data.Exchanges[i], i, data.ID, data.VPName);
        }
        Lay([.. listNVs.Take(data.Exchanges.Length).OrderBy(static card => card.IsGone)]);
    }

    void Lay(DoiThuongEventLimit[] cards)
    {
        var (top, column) = (0f, 0);
        foreach (var card in cards)
        {
            if (card.IsStar && column > 0) (top, column) = (top + DoiThuongEventLimit.Height + Gap, 0);
            var (width, height) = (card.Object.Rect!.Width, card.Object.Rect.Height);
            card.Object.PutAt(column * (DoiThuongEventLimit.Width + Gap), top, width, height);
            column = card.IsStar ? 0 : (column + 1) % Columns;
            if (column == 0) top += height + Gap;
        }
        if (column > 0) top += DoiThuongEventLimit.Height + Gap;
        scrollView.content!.SetSize(Width, top + RoomForButton);
        if (!IsRenewed) return;
        IsRenewed = false;
        Array.ConvertAll(cards, static card => card.Object).ComeIn();
    }
}
