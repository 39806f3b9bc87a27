/*
 * Builds the banner of a clan on top of a castle scene and fills it from a ClanData. AddClanHeader
 * creates the scene, attaches the component and calls Build, which makes the labels and the flag
 * that the other methods write to. AddTools is optional and adds the leader's two buttons; IsOwn
 * then switches between them and the plain rule plate. LoadClanHeader fills everything, while
 * ShowFlag and ShowRule refresh a single part.
 */
namespace WindingKeep.Clans;

/// <summary>A clan's castle with its flag, name, trophies, number of members and rule for joining.</summary>
public sealed class ClanHeader : Component
{
    public const float Height = 364;
    const float NameWidth = 500, RuleWidth = 320;

    KitScene scene = null!;
    Label clanName = null!, clanTrophy = null!, clanUserCount = null!, clanRecruitType = null!;
    WavingFlag flag = null!;
    KitButton? recruitButton, avaPen;

    /// <summary>True for the clan's leader, who can change the flag and the rule.</summary>
    public bool IsOwn
    {
        // The rule's button and plate overlap, so only one of them is shown. Hiding the label's
        // parent takes the plate away with its text.
        set
        {
            recruitButton?.Object.SetActive(value);
            avaPen?.Object.SetActive(value);
            clanRecruitType.Object.Parent!.SetActive(!value);
        }
    }

    public void LoadClanHeader(ClanData clan)
    {
        clanName.Text = clan.Name;
        // The label shrinks to its text, with 2 units to spare, but never exceeds NameWidth: a
        // preferred width of 310.4 gives 313, and 620 gives 500.
        clanName.Object.PutAt(40, 22, MathF.Min(NameWidth, MathF.Ceiling(clanName.PreferredWidth) + 2), 84);
        flag.Flag = clan.Avatar;
        clanTrophy.Text = clan.Trophy.ToString();
        clanUserCount.Text = $"{clan.memberCount}/{ConfigManager.clanConfig.ClanMaxSize}";
        ShowRule(clan.recruitType);
    }

    public void ShowFlag(int id) => flag.Flag = id;

    public void ShowRule(RecruitType rule)
    {
        clanRecruitType.Text = Localization.Get(rule.ToString());
        // The button exists only after AddTools.
        if (recruitButton is not null) recruitButton.Text = clanRecruitType.Text;
    }

    /// <summary>Adds the leader's buttons for the rule and the flag.</summary>
    public void AddTools(Action changeRule, Action chooseFlag)
    {
        // The button starts without text, so ShowRule or LoadClanHeader has to run after AddTools
        // to label it.
        recruitButton = scene.Object.AddButton("", 34, 118, RuleWidth, 100, Tint.Blue, changeRule, size: 38);
        recruitButton.Object.Name = "ChangeRule";
        flag.Object.Add<Button>().OnClick(chooseFlag);
        avaPen = scene.Object.AddIconButton("Edit", 808, 138, 96, 100, Tint.Blue, chooseFlag);
        avaPen.Object.Name = "ChangeClanFlag";
    }

    internal void Build()
    {
        scene = Object.Get<KitScene>()!;
        clanName = Object.AddText("", 40, 22, NameWidth, 84, Letters.Bright(58, TextAlign.Start) with { IsPlain = true });
        clanRecruitType = Object.AddPlate("", 36, 130, RuleWidth, 68, Tint.Rare);
        clanTrophy = Object.AddCounter("Trophy", "", 36, 260, 220);
        clanUserCount = Object.AddCounter("Profile", "", 270, 260, 194);
        flag = Object.AddWavingFlag(0, 658, 30, 184);
    }
}

public static class ClanHeaders
{
    public static ClanHeader AddClanHeader(this SceneObject parent, float top)
    {
        var header = parent.AddScene("scenes/Clan", 0, top, 920, ClanHeader.Height, turns: true, focus: 1).Object.Add<ClanHeader>();
        header.Build();
        return header;
    }
}
