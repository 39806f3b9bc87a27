/*
 * Shows the lent teams as rows and hands the picked one to a callback. The template builds a fixed
 * set of rows, and Creat then stores the teams and fills or hides each row. A press reaches
 * Choose, which either opens the details of a held tower or locks the choice, calls back and
 * animates the row until Fall closes the popup.
 */
namespace WindingKeep.SideModes;

/// <summary>Lets the player choose one of the lent teams for a tower rush. It can't be closed without a choice.</summary>
public sealed class PopupSelectHeroPack : Popup<PopupSelectHeroPack>
{
    /// <summary>
    /// The number of rows built in advance. With two teams the third row is hidden; a fourth team
    /// would not be shown.
    /// </summary>
    const int Room = 3;
    const float FirstTop = 538, Step = 306, FadeSeconds = 0.2f, HopSeconds = 0.4f, FallSeconds = 0.3f, FallenSize = 0.25f;
    /// <summary>The middle of the battle's summon button, to which the chosen team flies.</summary>
    static readonly Vector2 summon = new(878, 298);

    readonly KitTeam[] _decks = new KitTeam[Room];
    Action<TowerPack> chosen = static _ => { };
    TowerPack[] packs = [];
    /// <summary>
    /// Never reset here, so further presses during the animation can't report a second team.
    /// </summary>
    bool isChosen;

    public static readonly Template Template = Define(static popup =>
    {
        popup.isModal = true;
        popup.AddGround(closes: false);
        popup.Object.AddLight(1000).Opacity = 0.8f;
        popup.Object.AddRibbon(Localization.Get("PopupSelectHeroPack_Title"), 540, 400, 900, Tint.Purple, 1.4f, 68);
        for (var i = 0; i < Room; i++)
        {
            // Each row needs its own copy: the lambdas would share the loop's i, which is 3 by the
            // time a player presses.
            var number = i;
            popup._decks[i] = popup.Object.AddTeam(32, FirstTop + i * Step, () => popup.Choose(number));
            popup._decks[i].Object.Name = $"Team{i}";
            popup._decks[i].Object.Add<HoldListener>();
            popup._decks[i].Object.Get<Button>()!.IsWary = true;
        }
        popup.AddPreviewButton();
    });

    public static PopupSelectHeroPack Creat(TowerPack[] packs, Action<TowerPack> chosen)
    {
        var popup = Open();
        (popup.packs, popup.chosen) = (packs, chosen);
        for (var i = 0; i < Room; i++)
        {
            popup._decks[i].Object.SetActive(i < packs.Length);
            if (i < packs.Length) popup._decks[i].Show(Array.ConvertAll(packs[i].towerNames, Member));
        }
        return popup;
    }

    /// <summary>
    /// A tower that the table doesn't know is shown with Tint.Epic instead of its card quality.
    /// </summary>
    static TeamMember Member(string tower) => new(tower, ConfigManager.towerConfig.GetTowerConfigInfor(tower)?.cardQuality.ToString() ?? Tint.Epic);

    /// <summary>Shows the details of the tower that the player has held.</summary>
    void TellAbout(int number)
    {
        var x = World.Input.Position.X;
        var places = _decks[number].Places;
        for (var i = 0; i < packs[number].towerNames.Length; i++)
        {
            // Comparing x is enough, because the pressed row already fixes the height. A position
            // between two places opens nothing.
            var (corner, size) = places[i].Object.Rect!.OnCanvas;
            if (x >= corner.X && x <= corner.X + size.X) PopupTowerBattleInfo.Creat(BattleRecordBuilder.TowerOfCard(packs[number].towerNames[i], 1), TOWERLEVEL.LEVEL1);
        }
    }

    /// <summary>Chooses a team, or shows a tower's details when the player has held it. The choice counts at once; the animation follows.</summary>
    void Choose(int number)
    {
        if (isChosen) return;
        if (_decks[number].Object.Get<HoldListener>()!.WasHeld)
        {
            TellAbout(number);
            return;
        }
        isChosen = true;
        chosen(packs[number]);
        QuarnTools.PlaySound("upgrade_power");
        foreach (var other in _decks)
            if (other != _decks[number]) other.Object.Add<OpacityGroup>().FadeTo(0, FadeSeconds);
        var team = _decks[number].Object;
        _decks[number].Choose(true);
        Tween.PunchScale(team, new Vector3(0.06f), HopSeconds, 3).InRealTime().OnDone(() => Fall(team));
    }

    void Fall(SceneObject team)
    {
        var from = team.Position;
        // Moves and shrinks the row together. At a share of 0.5 the scale is 1 + (0.25 - 1) * 0.5
        // = 0.625, and at 1 it is 0.25.
        Tween.Share(this, FallSeconds, share =>
        {
            team.Position = Vector3.Lerp(from, new Vector3(summon, from.Z), share);
            team.LocalScale = new Vector3(1 + (FallenSize - 1) * share);
        }).Ease(Ease.InQuad).InRealTime().OnDone(() => OnCloseBtnClick(false));
    }
}
