namespace WindingKeep.Quests;

/// <summary>A list of quests: claimable ones first, claimed ones last. Rows are reused.</summary>
sealed class QuestList(SceneObject container)
{
    readonly List<NhiemVuItem> rows = [];
    List<NhiemVuConfigInfo> shown = [];

    public bool HasFinished => rows.Take(shown.Count).Any(static row => row.orderLayer > 0);

    /// <summary>Shows the quests from the table that match and that the player has.</summary>
    /// <param name="staysPut">Keeps the order as long as the quests are the same, so that no row moves while the player is about to press it.</param>
    public void Show(Func<NhiemVuConfigInfo, bool> belongs, bool staysPut = false)
    {
        var quests = ConfigManager.nhiemVuConfig.nhiemVu.FindAll(design => belongs(design) && Find(design) is not null);
        var isNew = !staysPut || quests.Count != shown.Count || quests.Exists(quest => !shown.Contains(quest));
        if (isNew) shown = quests;
        for (var i = 0; i < shown.Count; i++)
        {
            if (i == rows.Count) rows.Add(NhiemVuItem.Create(container));
            rows[i].SetItem(Find(shown[i])!, shown[i]);
        }
        if (isNew) Sort();
    }

    static NhiemVuData? Find(NhiemVuConfigInfo design) => UserInfo.Current.listNhiemVu?.Find(quest => quest.Codename == design.codename);

    void Sort()
    {
        for (var i = 0; i < shown.Count; i++)
            for (var j = i + 1; j < shown.Count; j++)
                if (rows[i].orderLayer < rows[j].orderLayer)
                    (rows[i], rows[j], shown[i], shown[j]) = (rows[j], rows[i], shown[j], shown[i]);
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Object.SetActive(i < shown.Count);
            rows[i].Object.SiblingIndex = i;
        }
    }
}
