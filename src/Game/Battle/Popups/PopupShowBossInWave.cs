namespace WindingKeep.Battle;

/// <summary>Lists the enemies of the next wave that the player should prepare for.</summary>
public sealed class PopupShowBossInWave : Popup<PopupShowBossInWave>
{
    const float Width = 920, RowHeight = 264, Step = 280, MostContent = 4 * Step;

    PopupPanel panel = null!;
    RowList listBotItems = null!;
    IReadOnlyList<string> bosses = [];

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.panel = popup.AddPanel(Localization.Get("PopupShowBossInWave_Title"), MostContent, isWide: true, ribbon: Tint.Red);
        popup.listBotItems = panel.AddRowList(Step, static list => ShowBotItem.Create(list, Width, RowHeight),
            (row, number) => row.Get<ShowBotItem>()!.SetItem(popup.bosses[number]));
        panel.AddMainButton(Localization.Get("BtnOk"), () => popup.OnCloseBtnClick(false));
    });

    public static PopupShowBossInWave Create(IReadOnlyList<string> codeNames)
    {
        var popup = Open();
        popup.PausesBattle = BattleController.Instance?.CanPauseBattle() ?? false;
        popup.Init(codeNames);
        return popup;
    }

    void Init(IReadOnlyList<string> codeNames)
    {
        bosses = codeNames;
        panel.ContentHeight = MathF.Min(MostContent, codeNames.Count * Step);
        listBotItems.Object.PutAt(0, 0, Width, panel.ContentHeight);
        listBotItems.Show(codeNames.Count);
        if (GameClient.Instance?.UInfo is not { } account) return;
        // Enemies that the player has seen here aren't introduced again during the wave.
        foreach (var boss in codeNames) World.Settings.Set(PlayePrefKey.Of(boss, account), 1);
    }
}
