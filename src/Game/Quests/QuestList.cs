namespace WindingKeep.Quests;

/// <summary>Quests below each other: first what can be claimed, last what was claimed. Rows are kept and filled again.</summary>
sealed class QuestList(SceneObject container)
{
    readonly List<NhiemVuItem> rows = [];
    List<NhiemVuConfigInfo> shown = [];

    public bool HasFinished => rows.Take(shown.Count).Any(static row => row.orderLayer > 0);

    /// <summary>Those of the table that the player has.</summary>
    /// <param name="staysPut">Somebody is looking: what is already there keeps its place, so that nothing slips under the finger.</param>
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
