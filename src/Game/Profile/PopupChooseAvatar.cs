namespace WindingKeep.Profile;

/// <summary>Shows all flags on washing lines. One press chooses a flag.</summary>
public sealed class PopupChooseAvatar : Popup<PopupChooseAvatar>
{
    const int PerLine = 5;
    const float LineStep = 186, Top = 12, View = 1500;

    readonly List<FlagItem> flags = [];
    Action<int> picked = null!;

    public static readonly Template Template = Define(static popup =>
    {
        var lines = (Flags.All.Count + PerLine - 1) / PerLine;
        var panel = popup.AddPanel(Localization.Get("PopupChooseAvatar_Title"), MathF.Min(View - 30, lines * LineStep - 18), isWide: true, hasButtons: false);
        var column = panel.Content.AddScroll(-12, -10, 944, panel.ContentHeight + 30, lines * LineStep + Top).content!.Object;
        var hung = new List<SceneObject>();
        for (var line = 0; line < lines; line++)
        {
            var box = column.AddBox("Line", 0, Top + line * LineStep, 944, LineStep);
            for (var id = line * PerLine; id < Math.Min(Flags.All.Count, (line + 1) * PerLine); id++)
                popup.flags.Add(FlagItem.Create(box, id % PerLine, popup));
            box.AddImage("ui/rope", 12, 0, 920, 70);
            hung.Add(box);
        }
        hung.ComeIn();
    });

    /// <summary>
    /// Lets the player choose a flag, with the one flown now marked. It is passed to picked, or becomes the player's own flag
    /// without it.
    /// </summary>
    public static PopupChooseAvatar Create(int flown, Action<int>? picked = null)
    {
        var popup = Open();
        popup.picked = picked ?? SetAvatarPlayer;
        for (var id = 0; id < popup.flags.Count; id++) popup.flags[id].SetUp(id, ConfigManager.GetFlagSprite(id), id == flown);
        return popup;
    }

    public static PopupChooseAvatar Create() => Create(UserInfo.Current.gamer?.avatar ?? 0);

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
