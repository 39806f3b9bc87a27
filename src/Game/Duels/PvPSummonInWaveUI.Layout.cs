namespace WindingKeep.Duels;

public sealed partial class PvPSummonInWaveUI
{
    /// <summary>Creates the panel above the board and over the edge of the hand. It moves the hand's content and hides the buttons in it.</summary>
    internal static PvPSummonInWaveUI Create(SceneObject screen, SceneObject hand, SceneObject buttons)
    {
        var made = screen.CreateChild("Duel", active: false);
        made.Add<Rect>().Fill();
        var hud = made.Add<PvPSummonInWaveUI>();
        (hud.hand, hud.buttons, hud.handOpacity) = (hand, buttons, hand.GetOrAdd<OpacityGroup>());
        hud.AddTop(made);
        hud.AddClock(made);
        hud.AddCards(made);
        hud.grpSummonBoss = made.AddFilled("SummonBoss");
        hud.grpSummonBoss.SetActive(false);
        hud.hints = made.AddFilled("Hints");
        hud.flights = made.AddFilled("Flights");
        return hud;
    }

    void AddTop(SceneObject hud)
    {
        road = DuelRoad.Create(hud);
        hud.AddIconButton("Close", 952, 30, 96, 104, Tint.Red, OnBtnPauseBattle, 52).Object.Name = "Leave";
        pvpInfor = PVPInfor.AddCard(hud, 708, 156);
        connectionProbIndicator = pvpInfor.Object.AddIcon("NoConnection", 282, 40, 96).Object;
        connectionProbIndicator.SetActive(false);
    }

    /// <summary>Adds a bar along the edge of the hand that shows the time left to build.</summary>
    void AddClock(SceneObject hud)
    {
        sliderTimeChooseTower = hud.AddBar(344, 1462, 704, 56, 1, Tint.Blue);
        placeTowers = sliderTimeChooseTower.Object.AddText(Localization.Get("Battle_PlaceTowers"), 336, -2, 360, 56, Letters.Bright(34));
        plate = hud.AddBox("Seconds", 252, 1434, 124, 112);
        plateFrame = plate.AddFilledFrame("slot", Tint.Rare, 0.8f);
        lbTime = plate.AddText("", 0, 0, 124, 104, Letters.Bright(66));
    }

    /// <summary>Adds the two cards that take the place of the hand's buttons while the player waits.</summary>
    void AddCards(SceneObject hud)
    {
        grpWaitEnemyLoading = AddCard(hud, "plain");
        grpWaitEnemyLoading.AddSpinner(170, 108, 130);
        grpWaitEnemyLoading.AddText(Localization.Get("Battle_WaitOpponent"), 24, 186, 292, 96, Letters.Strong(36, TextAlign.Centre), wraps: true);
        grpReadyStartWave = AddCard(hud, "good");
        grpReadyStartWave.AddIcon("Check", 170, 108, 150);
        grpReadyStartWave.AddText(Localization.Get("Battle_Ready"), 10, 188, 320, 90, Letters.Strong(62, TextAlign.Centre));
    }

    static SceneObject AddCard(SceneObject hud, string colour)
    {
        var card = hud.AddBox("Card", 708, 1546, 340, 312);
        card.AddFilledFrame("row", colour, 1.2f);
        card.SetActive(false);
        return card;
    }

    void AddBosses(PvPBossConfig[] bosses)
    {
        grpSummonBoss.DestroyChildren();
        bossBtns.Clear();
        var strip = grpSummonBoss.AddBox("Strip", 252, 1454, 796, 72);
        strip.AddShade(0, 0, 796, 72, Ink.Outline.WithAlpha(210), 36);
        strip.AddText(Localization.Get("Battle_SendBoss"), 30, 0, 736, 68, Letters.Bright(38));
        var (width, step) = DuelRoad.Columns(bosses.Length);
        var cards = grpSummonBoss.AddFilled("Bosses");
        cards.Add<ReadingOrder>();
        for (var i = 0; i < bosses.Length; i++)
        {
            bossBtns.Add(PvPSummonBossButton.Create(cards, 32 + i * step, width, Launch));
            bossBtns[i].SetInfo(bosses[i].name, bosses[i].costSummon);
        }
    }
}
