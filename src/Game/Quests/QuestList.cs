namespace WindingKeep.Menu;

/// <summary>Quests below each other: first what can be claimed, last what was claimed. Rows are kept and filled again.</summary>
sealed class QuestList(SceneObject container)
{
    readonly List<NhiemVuItem> rows = [];
    int shown;

    public bool HasFinished => rows.Take(shown).Any(static row => row.orderLayer > 0);

    /// <summary>Those of the table that the player has.</summary>
    public void Show(Func<NhiemVuConfigInfo, bool> belongs)
    {
        shown = 0;
        foreach (var design in ConfigManager.nhiemVuConfig.nhiemVu)
        {
            if (!belongs(design) || UserInfo.Current.listNhiemVu?.Find(quest => quest.Codename == design.codename) is not { } quest) continue;
            if (shown == rows.Count) rows.Add(NhiemVuItem.Create(container));
            rows[shown++].SetItem(quest, design);
        }
        Sort();
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Object.SetActive(i < shown);
            rows[i].Object.SiblingIndex = i;
        }
    }

    void Sort()
    {
        for (var i = 0; i < shown; i++)
            for (var j = i + 1; j < shown; j++)
                if (rows[i].orderLayer < rows[j].orderLayer)
                    (rows[i], rows[j]) = (rows[j], rows[i]);
    }
}
