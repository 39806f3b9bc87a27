namespace WindingKeep.Workbench;

/// <summary>Samples of the lessons for a new player.</summary>
static class TrainingSamples
{
    static readonly (int X, int Y)[] places = [(4, 1), (5, 2), (7, 2)];

    static void Begin()
    {
        WindingKeepGame.OpenMenu(World.Current);
        var account = GameClient.Instance!.UInfo;
        account.tutorialInfors = new TutorialInfor(account.GID);
    }

    public static void Welcome()
    {
        Begin();
        PopupWelcome.Create();
    }

    public static void Menu(int lesson)
    {
        Begin();
        PopupMenuTutorial.Creat(lesson);
    }

    /// <summary>Does the next thing that the lesson asks for: summons, puts the first tower of the hand where it belongs, or taps to go on.</summary>
    static void Follow()
    {
        var (input, battle) = (World.Current.Input, BattleController.Instance!);
        if (battle.CheckCanSummonTime()) battle._listInventory.Summon();
        else if (battle.CanArrangeHand() && battle._listInventory.Slots.All.First(static slot => slot.isStore) is var next)
        {
            var (x, y) = places[battle.GetMainListTowerController()!._lisTowerController.Count];
            HandDrops.Drop(next, battle.GetBattlefieldCtl()!.GetBlockControllerFromPos(x, y)!);
        }
        else
        {
            input.PointerMove(new(540, 900));
            input.PointerDown(new(540, 900));
            input.PointerUp(new(540, 900));
        }
    }

    /// <summary>
    /// Shows the lesson in a battle at this step, which must come before the first wave. Does everything that the lesson asks for until
    /// then.
    /// </summary>
    public static void Battle(int step)
    {
        Begin();
        BattleController.Instance!.Begin(BattleMode.Tutorial);
        Look();

        void Look()
        {
            if (PopupTutorial.Instance is { } lesson)
            {
                if (lesson.currentStep == step) return;
                Follow();
            }
            Delay.Real(GUIManager.Instance!, 0.05f, Look);
        }
    }
}
