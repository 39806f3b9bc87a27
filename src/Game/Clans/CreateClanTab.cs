/*
 * Builds the page for founding a clan and sends the request when the button is pressed. Build must
 * run before the other methods, as it makes the controls they use; ShowCreatTab then sets the
 * starting rule and flag. The chosen flag is kept in avaID, which SetAvatar changes along with the
 * picture, while name and rule are read from their controls at the press.
 */
namespace WindingKeep.Clans;

/// <summary>The page on which the player founds a clan and chooses its name, flag and rule for joining.</summary>
public sealed class CreateClanTab : Component
{
    public const float Height = 976;
    const float SceneHeight = 540, FlagTop = 40, RisesFrom = 150, RiseSeconds = 0.4f;

    InputField createName = null!;
    KitTabs recruitType = null!;
    WavingFlag avaIcon = null!;

    public KitButton createButton { get; private set; } = null!;
    public int avaID { get; private set; }

    internal void Build(PopupPanel panel)
    {
        var scene = Object.AddScene("scenes/Clan", 0, 130, 920, SceneHeight, focus: 0.94f).Object;
        avaIcon = scene.AddWavingFlag(0, 563, FlagTop, 244);
        avaIcon.Object.Add<Button>().OnClick(ChooseFlag);
        scene.AddIconButton("Edit", 770, 190, 96, 100, Tint.Blue, ChooseFlag).Object.Name = "ChooseClanFlag";
        scene.AddFigure("towers/BlackSmith", 150, 488, 1.75f).Play("attack", then: "attack");
        createName = Object.AddInput(Localization.Get("PopupFindClan_SearchHint"), 0, 692, 920, ConfigManager.LongestName);
        createName.Object.Name = "ClanName";
        // The tabs must stand in the order of RecruitType's values, because Selected is set from
        // the enum and sent as the rule.
        recruitType = Object.AddTabs(0, 824, 920, [Localization.Get(nameof(RecruitType.OpenToJoin)), Localization.Get(nameof(RecruitType.PrivateJoin))]);
        createButton = panel.AddMainButton(Localization.Get("PopupFindClan_CreateButton"), OnBtnCreatClick, Tint.Yellow,
            Prices.Write("Gem", ConfigManager.clanConfig.CreatClanPrice.ToString()));
        createButton.Object.Name = "CreateClan";
    }

    public void ShowCreatTab()
    {
        recruitType.Selected = (int)RecruitType.OpenToJoin;
        SetAvatar(Flags.GetSpriteIdx(SystemLanguage.Region));
    }

    void ChooseFlag() => PopupChooseAvatar.Create(avaID, SetAvatar);

    /// <summary>Shows the flag, which rises on its pole.</summary>
    public void SetAvatar(int id)
    {
        avaIcon.Flag = avaID = id;
        var rect = avaIcon.Object.Rect!;
        // A flag chosen during the rise would otherwise take a shifted position as its target, so
        // the old tween is stopped and the flag put back before its place is read.
        Tween.StopAll(avaIcon);
        avaIcon.Object.PutAt(563, FlagTop, 244, 244 * 0.74f);
        var place = rect.AnchoredPosition;
        // At t = 0 the flag is 150 away from its place, at 0.5 it is 75 away, and at 1 it is
        // there. OutBack carries t briefly past 1, so the flag overshoots and settles.
        Tween.Share(avaIcon, RiseSeconds, t => rect.AnchoredPosition = place - new System.Numerics.Vector2(0, RisesFrom * (1 - t))).Ease(Ease.OutBack).InRealTime();
    }

    public void OnBtnCreatClick()
    {
        var name = createName.Text.Trim();
        if (ConfigManager.VerifyInputName(name)) GameClient.Instance!.RequestCreatClan(name, avaID, recruitType.Selected);
        else PopupMessage.Say("MessRuleInputName");
    }
}
