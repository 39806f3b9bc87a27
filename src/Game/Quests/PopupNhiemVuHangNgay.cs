namespace WindingKeep.Menu;

/// <summary>The quests of the day.</summary>
public sealed class PopupNhiemVuHangNgay : Popup<PopupNhiemVuHangNgay>
{
    const float Height = 1424, Gap = 20;

    readonly List<NhiemVuItem> listNhiemVuItems = [];
    SceneObject container = null!;

    public static readonly Template Template = Define(static popup =>
        popup.container = popup.AddPanel(Localization.Get("PopupNhiemVuHangNgay_Title"), Height, isWide: true, hasButtons: false).AddColumn(Gap).content!.Object);

    /// <summary>Has a red dot while something can be claimed, and until the player has looked for the first time.</summary>
    public static IEnumerable<HomeButton> AtHome(UserInfo account) =>
        [new("Quests", Localization.Get("Home_Quests"), Enter) { HasAlert = HomeAlerts.CheckNhiemVuHangNgayAlert(account) }];

    static void Enter()
    {
        if (UserInfo.Current.listNhiemVu is null) PopupMessage.Create(MessagePopupType.TEXT, Localization.Get("ConnectToTheInternet"));
        else Creat();
    }

    public static PopupNhiemVuHangNgay Creat()
    {
        var popup = Open();
        popup.Init();
        return popup;
    }

    public void RefeshPopup() => Init();

    void Init()
    {
        var shown = 0;
        foreach (var design in ConfigManager.nhiemVuConfig.nhiemVu)
        {
            if (design.type != NhiemVuType.NhiemVuHangNgay || UserInfo.Current.listNhiemVu?.Find(quest => quest.Codename == design.codename) is not { } quest) continue;
            if (shown == listNhiemVuItems.Count) listNhiemVuItems.Add(NhiemVuItem.Create(container));
            listNhiemVuItems[shown++].SetItem(quest, design);
        }
        Sort(shown);
        for (var i = 0; i < listNhiemVuItems.Count; i++)
        {
            listNhiemVuItems[i].Object.SetActive(i < shown);
            listNhiemVuItems[i].Object.SiblingIndex = i;
        }
    }

    void Sort(int count)
    {
        for (var i = 0; i < count; i++)
            for (var j = i + 1; j < count; j++)
                if (listNhiemVuItems[i].orderLayer < listNhiemVuItems[j].orderLayer)
                    (listNhiemVuItems[i], listNhiemVuItems[j]) = (listNhiemVuItems[j], listNhiemVuItems[i]);
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        var key = PlayePrefKey.GetNhiemVuKey(UserInfo.Current);
        if (!World.Settings.Has(key)) World.Settings.Set(key, 0);
        base.OnCloseBtnClick(true);
    }
}
