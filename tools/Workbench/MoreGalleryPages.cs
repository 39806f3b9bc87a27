/*
 * Builds two gallery pages of sample pieces, each by a method that receives an empty page object
 * and fills it with fixed texts, places and states. Hung starts with a popup component and then
 * adds cords, scenes and a stage to the page itself. Live puts its pieces on the object of an
 * event panel instead. The buttons get empty callbacks, so a tap on them does nothing here.
 */
using Tarvik.GUI;
using WindingKeep.Engine;
using WindingKeep.Interface.Kit;

namespace WindingKeep.Workbench;

/// <summary>The kit's larger pieces: what hangs in the sky, what events and offers stand on, flags and lessons.</summary>
static class MoreGalleryPages
{
    public static readonly Action<SceneObject>[] All = [Hung, Live];

    static readonly Prize[] few = [new("icons/Gem", "10", Tint.Paper)], some = [new("icons/Gem", "10", Tint.Paper), new("icons/Star", "4", Tint.Paper)];

    /// <summary>
    /// Adds nothing to PopupBase; both pages need only a concrete type to pass to Add.
    /// </summary>
    sealed class SamplePopup : PopupBase;

    static void Hung(SceneObject page)
    {
        page.Add<SamplePopup>();
        var full = page.AddCord(40);
        HangingThing[] things =
        [
            page.AddHangingThing("VP_Gift", "5d", () => { }), page.AddHangingThing("VP_Hammer", "2d", () => { }), page.AddHangingThing("Patron", "9d", () => { }),
            page.AddHangingThing("Workshop", "23h", () => { }), page.AddHangingThing("Offers", "Offers", () => { }),
        ];
        full.Hang(things);
        // Says the first four captions again as countdowns. The fifth, "Offers", is a word and not
        // a time, so the range stops before it.
        foreach (var thing in things[..4]) thing.Say(thing.Caption.Text, isCountdown: true);
        things[0].Alert.ShowAlert(true);
        things[2].Accompany("towers/Pirate");
        things[3].IsLocked = true;
        full.ComeIn();
        var second = page.AddCord(230);
        second.Hang([page.AddHangingThing("GrowthFund", "Growth", () => { }), page.AddHangingThing("Gem_2", "Bonus", () => { }), page.AddHangingThing("TongHopQuangCao", "Free", () => { })]);
        second.LetDown();
        var clan = page.AddScene("scenes/Clan", 80, 476, 920, 364);
        clan.Object.AddText("Mapleguard", 40, 22, 500, 84, Letters.Bright(58, TextAlign.Start));
        var banner = page.AddScene("banners/TowerRush", 32, 856, 1016, 380, turns: true, corners: 1.1f);
        banner.Object.AddText("Tower Rush", 48, 24, 620, 90, Letters.Bright(64, TextAlign.Start));
        banner.Object.AddButton("Play", 44, 206, 290, 126);
        var stage = page.AddStage(168, 1256, 744, 420, new(0xFF8A3FE6), new(0xFF3F1F8E), 1);
        stage.AddPicture("ui/cushion", 372, 296, 460);
        stage.AddIcon("Premium", 372, 164, 262);
        stage.AddFigure("towers/Sniper", 120, 380, 1.4f, level: 6);
    }

    static void Live(SceneObject page)
    {
        var panel = page.Add<SamplePopup>().AddEventPanel("Hatchery", "Hatchery", "1A9488").Object;
        // The chain above kept only the object, so the panel component is fetched back from it.
        var events = panel.Get<EventPanel>()!;
        events.AddEnds("Prizes until 23 December", 150, 340, isLong: true);
        panel.AddCounter("VP_Hammer", "12", 60, 262, 236);
        var tabs = panel.AddTabs(48, 340, 920, ["Tasks", "Eggs", "Offers"], onColour: true);
        tabs.SetDot(0, true);
        tabs.SetLocked(2, true);
        // The rows stand 169 apart, from 470 to 977, and the offer card follows one step later at
        // 1146. Together they show the states Done, Running and Claimed.
        panel.AddTaskRow(48, 470).Show(few, "Defeat 500 enemies", 500, 500, TaskState.Done, () => { });
        panel.AddTaskRow(48, 639).Show(few, "Defeat 12 bosses", 7, 12, TaskState.Running, () => { });
        // The only row with two prizes and a second callback.
        panel.AddTaskRow(48, 808).Show(some, "Merge 150 towers", 64, 150, TaskState.Running, () => { }, () => { });
        panel.AddTaskRow(48, 977).Show(few, "Log in", 1, 1, TaskState.Claimed, () => { });
        var offer = panel.AddOfferCard(48, 1146, () => { }, 200 + 124);
        offer.Show("Hammer pack", [new("icons/VP_Hammer", "60", Tint.Epic), new("icons/Gem", "100", Tint.Rare)], Tint.Rare, "Left: 1/1");
        offer.Button.Text = "$1.99";
        offer.ShowFactor("x2");
    }
}
