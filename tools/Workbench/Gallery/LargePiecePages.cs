/*
 * Fills four sample pages with the kit's larger pieces, which GalleryPages.All appends to its own.
 * Each method builds a container first, such as a cord, a panel, a paper or a stage, and then
 * places pieces inside it by numbers relative to that container. Several Add methods return a
 * component, so further pieces go onto its Object. The callbacks are empty, because the pages only
 * have to look right.
 */
namespace WindingKeep.Workbench;

/// <summary>The pages that show the kit's larger pieces: things that hang from a cord, panels of events, lists of players, and lessons.</summary>
static class LargePiecePages
{
    public static readonly Action<SceneObject>[] All = [Hung, Live, Listed, Taught];

    /// <summary>
    /// Shared by the task rows of Live: one prize for the usual row, and two to show how a row
    /// takes more.
    /// </summary>
    static readonly Prize[] few = [new("icons/Gem", "10", Tint.Paper)], some = [new("icons/Gem", "10", Tint.Paper), new("icons/Star", "4", Tint.Paper)];

    static void Hung(SceneObject page)
    {
        page.Add<GalleryPages.SamplePopup>();
        var full = page.AddCord(40);
        HangingThing[] things =
        [
            page.AddHangingThing("VP_Gift", "5d", () => { }), page.AddHangingThing("VP_Hammer", "2d", () => { }), page.AddHangingThing("Patron", "9d", () => { }),
            page.AddHangingThing("Workshop", "23h", () => { }), page.AddHangingThing("Offers", "Offers", () => { }),
        ];
        full.Hang(things);
        // The slice holds the same objects as the array, so the first four things themselves get
        // an end four days ahead. The fifth is left out and keeps its caption "Offers".
        foreach (var thing in things[..4]) thing.Say("", TimeUtils.Now.AddDays(4));
        things[0].Alert.ShowAlert(true);
        things[2].Accompany("towers/Pirate");
        things[3].IsLocked = true;
        var second = page.AddCord(230);
        second.Hang([page.AddHangingThing("GrowthFund", "Growth", () => { }), page.AddHangingThing("Gem_2", "Bonus", () => { }),
            page.AddHangingThing("TongHopQuangCao", "Free", () => { })]);
        // Only the second cord is let down, and only after its things hang on it.
        second.LetDown();
        page.AddScene("scenes/Clan", 80, 476, 920, 364);
        var banner = page.AddScene("banners/TowerRush", 32, 856, 1016, 380, turns: true, corners: 1.1f);
        banner.Object.AddText("Tower Rush", 48, 24, 620, 90, Letters.Bright(64, TextAlign.Start));
        banner.Object.AddButton("Play", 44, 206, 290, 126);
        var stage = page.AddStage(168, 1256, 744, 420, new(0xFF8A3FE6), new(0xFF3F1F8E), 1);
        // 372 is half the stage's width of 744, so the cushion and the icon share its middle line.
        // The cushion is added first, to lie behind the icon.
        stage.AddPicture("ui/cushion", 372, 296, 460);
        stage.AddIcon("Premium", 372, 164, 262);
        stage.AddFigure("towers/Sniper", 120, 380, 1.4f, level: 6);
    }

    static void Live(SceneObject page)
    {
        var panel = page.Add<GalleryPages.SamplePopup>().AddEventPanel("Hatchery", "Hatchery", "1A9488").Object;
        var events = panel.Get<EventPanel>()!;
        events.AddEnds("Prizes until 23 December", 150, 340, isLong: true);
        panel.AddCounter("VP_Hammer", "12", 60, 262, 236);
        var tabs = panel.AddTabs(48, 340, 920, ["Tasks", "Eggs", "Offers"], onColour: true);
        tabs.SetDot(0, true);
        // The state is passed beside the numbers, so the two have to be kept in step by hand: 500
        // of 500 is Done, 7 of 12 is Running. Rows follow each other at steps of 169, and the
        // offer card at 1146 keeps that step.
        panel.AddTaskRow(48, 470).Show(few, "Defeat 500 enemies", 500, 500, TaskState.Done, () => { });
        panel.AddTaskRow(48, 639).Show(few, "Defeat 12 bosses", 7, 12, TaskState.Running, () => { });
        panel.AddTaskRow(48, 808).Show(some, "Merge 150 towers", 64, 150, TaskState.Running, () => { }, () => { });
        panel.AddTaskRow(48, 977).Show(few, "Log in", 1, 1, TaskState.Claimed, () => { });
        var offer = panel.AddOfferCard(48, 1146, () => { }, 200 + 124);
        offer.Show("Hammer pack", [new("icons/VP_Hammer", "60", Tint.Epic), new("icons/Gem", "100", Tint.Rare)], Tint.Rare, "Left: 1/1");
        // Show is given no price, so the button's text is set on its own.
        offer.Button.Text = "$1.99";
        offer.ShowFactor("x2");
    }

    static void Listed(SceneObject page)
    {
        var paper = page.AddBox("Paper", 32, 40, 1016, 1180);
        paper.Add<ReadingOrder>();
        paper.AddFilledFrame("panel");
        // Rows made with hasPlace get an entry with a place, here 1, and the others leave it out.
        // Change the flag and the entry together.
        paper.AddPlayerRow(48, 60, () => { }, hasPlace: true).Show(new RowEntry(34, "Anselm", 3120, 1), Tint.Gold);
        paper.AddPlayerRow(48, 205, () => { }, hasPlace: true).Show(new RowEntry(15, "ThistleOfTheLongRiver", 2890, 2));
        paper.AddPlayerRow(48, 350, () => { }, hasPlace: true).Show(new RowEntry(16, "Rosalind", 1240, 14), Tint.Blue);
        paper.AddPlayerRow(48, 495).Show(new RowEntry(39, "Juniper", 1985, Note: "Last seen 2 h ago", IsLeader: true));
        var asks = paper.AddPlayerRow(48, 640, buttonsRoom: 250);
        asks.Show(new RowEntry(23, "Kestrel", 1180));
        // The two buttons reach from 664 to 902 within the row, 238 with the gap between them,
        // which is why the row is made with buttonsRoom 250.
        asks.Object.AddIconButton("Close", 664, 8, 112, 112, Tint.Red, iconSize: 56);
        asks.Object.AddIconButton("Check", 790, 8, 112, 112, Tint.Green, iconSize: 66);
        paper.AddPlayerRow(48, 785, () => { }, isClan: true, hasPlace: true).Show(new RowEntry(34, "Mapleguard", 21480, 1));
        paper.AddPlayerRow(48, 930, () => { }, isClan: true, hasPlace: true).Show(new RowEntry(39, "RedDragons", 17340, 12, IsLocked: true));
        var team = page.AddTeam(32, 1260, () => { });
        team.Show([new("Crossbow", Tint.Common, 15), new("Magic", Tint.Rare, 15), new("Bombard", Tint.Rare, 10), new("Blaze", Tint.Epic, 4), new("Hydra", Tint.Legendary, 1)]);
        page.AddDeck(32, 1560, () => { }).ShowDeck(["Crossbow", "Skin_NinjaShadow", "Hydra"], [3, 12]);
        page.AddTimePill("Ends in", page.World.UtcNow.AddHours(5), 300, 1880);
        page.AddArrowTag("Up", 640, 1880, Tint.Green, isUp: true);
        page.AddArrowTag("Down", 820, 1880, Tint.Red, isUp: false);
        page.AddHead("enemies/Witch", 980, 1870, 96, Ink.Gold);
    }

    static void Taught(SceneObject page)
    {
        var keep = page.AddScene("scenes/Keep", 168, 60, 744, 470);
        keep.Object.AddWavingFlag(15, 380, 44, 196);
        var button = page.AddButton("Play", 290, 1400, 500, 200);
        page.AddWay([new(250, 900), new(300, 790), new(520, 770), new(800, 780), new(860, 690), new(700, 610)], colour: Ink.Gold).Run(1);
        var light = page.AddSpotlight(radius: 58);
        // The light takes its area from the button, so the button has to be in place first. Moving
        // the button moves the light, but not the squire or the hand.
        light.Show(Spotlight.Around(button.Object));
        page.AddSquire("Press here and the first battle begins!", 200, 1072, 680, 260, 540, 130);
        // These numbers lie inside the button, which covers 290 to 790 across and 1400 to 1600
        // down.
        page.AddHand(716, 1530);
    }
}
