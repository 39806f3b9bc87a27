namespace WindingKeep.Battle;

public sealed partial class ScreenBattle
{
    const int SlotsInRow = 5;
    const float SilverWidth = 204, BossesLeft = 252, PrizeLeft = 420, PrizeWidth = 260;
    const float ButtonLeft = 708, ButtonWidth = 340, ButtonHeight = 152, SummonTop = 54, StartTop = 214, AdviceTop = 364, ShopWidth = 128, ShopRoom = 134, UnguardedTop = -4;

    public static readonly Template Template = new("Screens/ScreenBattle", Build);

    static void Build(SceneObject screen)
    {
        screen.Add<Rect>().Fill();
        var battle = screen.Add<ScreenBattle>();
        battle.clock = screen.Add<TimeController>();
        battle.redBg = screen.AddShade(0, 0, Canvas.Width, Canvas.Height, new SKColor(0xFFEE2B4B));
        battle.redBg.Opacity = 0;
        battle.AddTop(screen);
        battle.AddHand(screen);
    }

    void AddTop(SceneObject screen)
    {
        silver = screen.AddCounter("Silver", "", 24, 44, SilverWidth);
        prize = PrizeCounter.Create(screen, PrizeLeft, 44, PrizeWidth);
        bosses = screen.AddIconButton("Info", BossesLeft, 30, 96, 104, Tint.Blue, ShowBossInWave, 76);
        newcomer = bosses.Object.AddAlert(84, 10, 46);
        stage = screen.AddFilled("Stage");
        stage.AddRibbon("", 540, 82, 340, Tint.Red, 1.3f);
        waveIcon = stage.AddIcon("Battle", 448, 80, 84);
        waveIcon.CatchesPointer = true;
        waveIcon.Object.Add<Button>().OnClick(SayWhatComes);
        stageTitle = stage.AddText("", 496, 26, 150, 60, Letters.Bright(34));
        stageCount = stage.AddText("", 494, 62, 154, 80, Letters.Bright(52));
        hardRules = screen.AddIconButton("HardMode", 744, 30, 96, 104, Tint.Blue, ShowHardRules, 76);
        hardRules.Object.Name = "HardRules";
        speed = screen.AddButton("", 848, 30, 96, 104, Tint.Blue, () => clock.ControlTimeScale(), size: 40);
        speed.Label!.Object.PutAt(14, 0, 68, 90);
        speedLock = speed.Object.AddIcon("Lock", 76, 84, 52).Object;
        pause = screen.AddIconButton("Pause", 952, 30, 96, 104, Tint.Blue, () => PopupPause.Create());
    }

    void AddHand(SceneObject screen)
    {
        var panel = screen.AddBox("Hand", 0, 1492, Canvas.Width, Canvas.Height - 1492);
        panel.AddFrame("panel", -30, 0, 1140, 500, Tint.Night).CatchesPointer = true;
        hand = panel.AddFilled("Content");
        buttons = hand.AddFilled("Buttons");
        summon = buttons.AddButton(Localization.Get("Battle_Summon"), ButtonLeft, SummonTop, ButtonWidth, ButtonHeight,
            Tint.Yellow, () => Battle._listInventory.Summon(), sub: " ", size: 46);
        summon.Refused = SayWhyNoSummon;
        summonButton = summon.Object.Add<ButtonInteractController>(c => c.toggleTweenWhenInteractOff = [summon.Object.Add<AttentionPulse>()]);
        shop = buttons.AddIconButton("Merchant", ButtonLeft, StartTop, ShopWidth, ButtonHeight, Tint.Blue, () => Mode.OpenShop(), 96);
        start = buttons.AddButton(Localization.Get("Btn_Start"), ButtonLeft, StartTop, ButtonWidth, ButtonHeight, Tint.Green, ControlStartWave, size: 62);
        clear = buttons.AddButton(Localization.Get("Battle_Reset"), ButtonLeft, SummonTop, ButtonWidth, ButtonHeight, Tint.Blue, () => Mode.ClearRocks(), size: 62);
        clear.Object.Get<SelectableSound>()!.sound = "button_click_02";
        startWave = start.Object.Add<ButtonInteractController>();
        // On the start button, because a player who is about to begin a wave looks at nothing else.
        unguarded = start.Face.AddTag(Localization.Get("OutOfReach"), 0, 0, 200).Object.Parent!;
        (unguarded.Rect!.AnchorMin, unguarded.Rect.AnchorMax) = (new Vector2(0.5f, 1), new Vector2(0.5f, 1));
        unguarded.Add<Tremble>();
        advice = BattleAdvice.Create(buttons, AdviceTop);
        curse = InvetoryUIElement.AddTower(buttons, 878, 36, 320);
        curse.SetPicture("effects/Blinder");
        curse.Object.SetActive(false);
        (summon.Object.Name, start.Object.Name, speed.Object.Name, pause.Object.Name) = ("Summon", "Start", "Speed", "Pause");
        (clear.Object.Name, shop.Object.Name) = ("Clear", "Shop");
        drag = screen.Add<BattleDrag>();
        drag.SetUp(hand, screen, PlaceOf);
    }

    /// <summary>Returns where a place of the hand is. The first one is where reading begins, so on the right in right-to-left languages.</summary>
    static Vector2 PlaceOf(int slot)
    {
        var column = slot % SlotsInRow;
        return new Vector2(32 + (Localization.IsRTLLanguage() ? SlotsInRow - 1 - column : column) * 132, 58 + slot / SlotsInRow * 156);
    }
}
