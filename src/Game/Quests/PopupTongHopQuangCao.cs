/*
 * Lists one ticket for each daily video quest that is both in the tables and in the player's
 * account. AtHome and Init share the Quests query, so the home button appears only when there is a
 * ticket to show. Init builds the tickets, and each one then handles its own videos.
 */
namespace WindingKeep.Quests;

/// <summary>Gifts that the player gets for watching videos.</summary>
public sealed class PopupTongHopQuangCao : Popup<PopupTongHopQuangCao>
{
    const float FirstTop = 76, Step = 300;

    SceneObject container = null!;
    PopupPanel panel = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.panel = popup.AddPanel(Localization.Get("PopupTongHopQuangCao_Title"), FirstTop + Step, hasButtons: false);
        popup.panel.Object.AddPictureWindow("ui/curtain", 26, 26, 788, 131, 24).Object.SiblingIndex = 1;
        popup.container = popup.panel.Content;
    });

    public static IEnumerable<HomeButton> AtHome(UserInfo account) => !Quests(account).Any() ? [] :
        [new("TongHopQuangCao", Localization.Get("Home_FreeGifts"), static () => Creat()) { Opens = EventModeType.TongHopQuangCao }];

    /// <summary>
    /// The order is that of the tables. An account without a quest list yields nothing.
    /// </summary>
    static IEnumerable<(NhiemVuData Quest, NhiemVuConfigInfo Design)> Quests(UserInfo account) =>
        from design in ConfigManager.nhiemVuConfig.nhiemVu
        where design.type == NhiemVuType.NhiemVuDailyAds
        let quest = account.listNhiemVu?.Find(quest => quest.Codename == design.codename)
        where quest is not null
        select (quest, design);

    public static PopupTongHopQuangCao Creat() => Open(static popup => popup.Init());

    void Init()
    {
        var top = FirstTop;
        foreach (var (quest, design) in Quests(UserInfo.Current))
        {
            var ticket = container.AddRow(0, top, 744, ItemTongHopQuangCao.Height, corners: 1.1f).Add<ItemTongHopQuangCao>();
            ticket.Build(this, design);
            ticket.SetItem(quest);
            top += Step;
        }
        // Takes off the gap of 24 below the last ticket. With two tickets top ends at 676, and the
        // height becomes 652, where the second ticket ends.
        panel.ContentHeight = top - (Step - ItemTongHopQuangCao.Height);
    }

    public override void OnCloseBtnClick(bool playSound) => base.OnCloseBtnClick(true);
}
