namespace WindingKeep.Menu;

/// <summary>All flags on washing lines. One press chooses.</summary>
public sealed class PopupChooseAvatar : Popup<PopupChooseAvatar>
{
    const int PerLine = 5;
    const float LineStep = 186, Top = 12, View = 1500;

    Action<int> picked = null!;

    public static readonly Template Template = Define(static popup =>
    {
        var lines = (Flags.All.Count + PerLine - 1) / PerLine;
        var panel = popup.AddPanel(Localization.Get("PopupChooseAvatar_Title"), MathF.Min(View - 30, lines * LineStep - 18), isWide: true, hasButtons: false);
        var column = panel.Content.AddScroll(-12, -10, 944, panel.ContentHeight + 30, lines * LineStep + Top).content!.Object;
        var own = UserInfo.Current.gamer?.avatar ?? 0;
        var hung = new List<SceneObject>();
        for (var line = 0; line < lines; line++)
        {
            var box = column.AddBox("Line", 0, Top + line * LineStep, 944, LineStep);
            for (var id = line * PerLine; id < Math.Min(Flags.All.Count, (line + 1) * PerLine); id++)
                FlagItem.Create(box, id % PerLine, popup).SetUp(id, ConfigManager.GetFlagSprite(id), id == own);
            box.AddImage("ui/rope", 12, 0, 920, 70);
            hung.Add(box);
        }
        hung.ComeIn();
    });

    /// <summary>The flag is for the player, or for whatever asks.</summary>
    public static PopupChooseAvatar Create(Action<int>? picked = null)
    {
        var popup = Open();
        popup.picked = picked ?? SetAvatarPlayer;
        return popup;
    }

    public void PressOnFlag(int id)
    {
        picked(id);
        OnCloseBtnClick(true);
    }

    static void SetAvatarPlayer(int id)
    {
        GameClient.Instance!.RequestSetAvatar(id);
        PopupChooseYourName.Instance?.SetAvatar(id);
    }
}
