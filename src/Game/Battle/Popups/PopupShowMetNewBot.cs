namespace WindingKeep.Battle;

/// <summary>Introduces an enemy that the player has never met.</summary>
public sealed class PopupShowMetNewBot : Popup<PopupShowMetNewBot>
{
    const float CardHeight = 400, TextTop = 450, TextWidth = 720, LeastText = 110, LivesHeight = 60;

    BotCard botCard = null!;
    Label description = null!, lives = null!;
    PopupPanel panel = null!;

    public static readonly Template Template = Define(popup =>
    {
        popup.PausesBattle = true;
        var panel = popup.panel = popup.AddPanel(Localization.Get("PopupShowMetNewBot_Title"), TextTop + LeastText, ribbon: Tint.Red);
        popup.botCard = panel.Content.AddBotCard(0, 0, 744, CardHeight, hasName: true);
        popup.description = panel.Content.AddText("", 12, TextTop, TextWidth, LeastText, Letters.Dark(40, TextAlign.Centre), wraps: true);
        popup.lives = panel.Content.AddText(ShowBotItem.BossWarning, 12, TextTop, TextWidth, LivesHeight, Letters.Dark(40, TextAlign.Centre) with { Colour = Ink.Loss });
        panel.AddMainButton(Localization.Get("BtnOk"), () => popup.OnCloseBtnClick(false));
    });

    public static PopupShowMetNewBot Create(string codeName)
    {
        var popup = Open();
        popup.Init(codeName);
        return popup;
    }

    void Init(string codeName)
    {
        botCard.ShowNewBot(codeName);
        description.Text = Localization.Get(codeName + "_DES");
        var height = MathF.Max(LeastText, description.PreferredHeight);
        var isBoss = ConfigManager.botConfigs.IsBoss(codeName);
        QuarnTools.PlaySound("enemy_met");
        lives.Object.SetActive(isBoss);
        panel.ContentHeight = TextTop + height + (isBoss ? LivesHeight : 0);
        description.Rect.Place(12, TextTop, TextWidth, height);
        lives.Rect.Place(12, TextTop + height, TextWidth, LivesHeight);
    }
}
