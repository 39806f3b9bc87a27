namespace WindingKeep.Duels;

/// <summary>Shows who plays against whom: flags, names, and the trophies with which both began.</summary>
public sealed class PVPInfor : Component
{
    readonly record struct Player(Image Flag, Label Name, Label Trophies);

    Player user1, user2;
    bool areFacing;

    /// <summary>The trophies of this game's player.</summary>
    public Label lbTrophy1 => user1.Trophies;

    public void SetInfoPlayers(PvPBattleUInfor battleUinfo)
    {
        Show(user1, battleUinfo.myTeam);
        Show(user2, battleUinfo.enemyTeam);
        user1.Trophies.Text = WriteOwn(battleUinfo.myTeam?.Trophy ?? 0);
        var other = battleUinfo.enemyTeam?.Trophy ?? 0;
        user2.Trophies.Text = areFacing ? Prices.Write("Trophy", other.ToString()) : WriteOwn(other);
    }

    /// <summary>
    /// Returns the trophies with the cup behind the number. In the banner with both players side by side, the two cups then meet
    /// in the middle.
    /// </summary>
    public static string WriteOwn(long trophies) => trophies.ToString() + ConfigManager.GetIconTMP_Sprite("Trophy");

    static void Show(Player player, PvPTrophy? team)
    {
        player.Flag.SetPicture(ConfigManager.GetFlagSprite(team?.Avatar ?? 0));
        player.Name.Text = team?.Name ?? "";
    }

    /// <summary>Adds a card with the opponent above and the player below.</summary>
    internal static PVPInfor AddCard(SceneObject parent, float left, float top)
    {
        var card = parent.AddScene("banners/Duel", left, top, 324, 528, corners: 1.1f).Object;
        var infor = card.Add<PVPInfor>();
        (infor.user2, infor.user1) = (InCard(card, 24), InCard(card, 322));
        return infor;
    }

    static Player InCard(SceneObject card, float top) => new(
        card.AddFlag(0, 162, top + 44, 104),
        card.AddText("", 24, top + 78, 276, 56, Letters.Bright(38) with { IsPlain = true }),
        card.AddText("", 24, top + 126, 276, 52, Letters.Bright(36) with { Colour = Ink.Gold }));

    /// <summary>Adds a banner with the player on the left, the opponent on the right, and a front between them that can be moved.</summary>
    internal static PVPInfor AddFront(SceneObject parent, float top, out PictureWindow front)
    {
        var scene = parent.AddScene("banners/Front", 32, top, 1016, 296, turns: true, corners: 1.1f);
        front = scene.Window;
        var infor = scene.Object.Add<PVPInfor>();
        infor.areFacing = true;
        (infor.user1, infor.user2) = (InFront(scene.Object, 30, TextAlign.Start), InFront(scene.Object, 566, TextAlign.End));
        return infor;
    }

    static Player InFront(SceneObject front, float left, TextAlign align) => new(
        front.AddFlag(0, align == TextAlign.Start ? left + 88 : left + 332, 78, 148),
        front.AddText("", left + 8, 126, 404, 66, Letters.Bright(44, align) with { IsPlain = true }),
        front.AddText("", left + 8, 184, 404, 62, Letters.Bright(44, align) with { Colour = Ink.Gold }));
}
