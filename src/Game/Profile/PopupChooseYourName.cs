namespace WindingKeep.Profile;

/// <summary>Asks the player for a name. A player who has none can't close the popup without choosing one.</summary>
public sealed class PopupChooseYourName : Popup<PopupChooseYourName>
{
    const float KeepHeight = 440, ShakeReach = 16, ShakeSeconds = 0.35f;

    PopupPanel panel = null!;
    AvatarUser avatar = null!;
    InputField inputField = null!;
    Label rule = null!;
    Action? named;
    string suggestion = "";
    bool hadName;

    /// <summary>The flag that is shown.</summary>
    public int avaID { get; private set; }

    public static readonly Template Template = Define(static popup =>
    {
        popup.panel = popup.AddPanel(Localization.Get("PopupChooseYourName_Title"), 660, hasClose: false);
        var content = popup.panel.Content;
        popup.avatar = content.AddAvatar(0, 744, KeepHeight, hasName: false);
        popup.avatar.AddPen(() => PopupChooseAvatar.Create(popup.avaID));
        popup.inputField = content.AddInput(Localization.Get("PopupChooseYourName_Hint"), 0, 476, 744, ConfigManager.LongestName);
        popup.inputField.SelectedChanged += popup.OnWriting;
        popup.inputField.Submitted += _ => popup.OnBtnLoginClick();
        popup.inputField.Changed += _ => popup.rule.Style = Letters.Soft(32, TextAlign.Centre);
        popup.rule = content.AddText(Localization.Get("MessRuleInputName"), 0, 596, 744, 52, Letters.Soft(32, TextAlign.Centre));
        popup.panel.AddMainButton(Localization.Get("Btn_Continue"), popup.OnBtnLoginClick).Object.Name = "TakeName";
    });

    /// <summary>named is called as soon as the player has a name.</summary>
    public static PopupChooseYourName Create(Action? named = null)
    {
        var popup = Open();
        popup.named = named;
        popup.Init(UserInfo.Current.gamer);
        return popup;
    }

    void Init(GamerData? gamer)
    {
        hadName = !string.IsNullOrEmpty(gamer?.displayName);
        SetAvatar(hadName || gamer?.avatar > 0 ? gamer!.avatar : Flags.GetSpriteIdx(SystemLanguage.Region));
        if (!hadName)
        {
            inputField.Text = suggestion = Suggest(UserInfo.Current.GID);
            return;
        }
        inputField.Text = gamer!.displayName!;
        panel.AddCloseButton(() => OnCloseBtnClick(true));
    }

    /// <summary>Returns a name for players who don't care to choose one.</summary>
    static string Suggest(long player) => Localization.Get("PopupChooseYourName_Any") + (1000 + player * 7919 % 9000).ToString();

    /// <summary>Removes the suggested name when the player begins to write, and puts it back when he writes nothing.</summary>
    void OnWriting(bool isSelected)
    {
        if (isSelected && inputField.Text == suggestion) inputField.Text = "";
        else if (!isSelected && inputField.Text.Length == 0) inputField.Text = suggestion;
    }

    public void SetAvatar(int id) => avatar.ShowUser(avaID = id, "");

    public void OnBtnLoginClick()
    {
        var name = inputField.Text.Trim();
        if (ConfigManager.VerifyInputName(name)) GameClient.Instance!.RequestSetDisplayName(name);
        else Refuse();
    }

    void Refuse()
    {
        PopupMessage.Say("MessRuleInputName");
        rule.Style = rule.Style with { Colour = Ink.Missing };
        Tween.PunchPosition(inputField.Object.Rect!, new(ShakeReach, 0), ShakeSeconds).InRealTime();
    }

    /// <summary>Also saves the flag that is shown, even if the player hasn't touched it.</summary>
    internal void OnNamed()
    {
        if (avaID != UserInfo.Current.gamer?.avatar) GameClient.Instance!.RequestSetAvatar(avaID);
        OnCloseBtnClick(false);
        named?.Invoke();
    }

    public override void OnBackBtnClick()
    {
        if (hadName) base.OnBackBtnClick();
    }
}
