/*
 * Plays three live events through the client's popups: a festival with tasks and swaps, a house of
 * eggs, and milestones for money spent. The constructor puts one of each at the head of the
 * account's lists, all under the ID "Mine", and the static properties find them there again. A
 * test opens a popup, presses controls by name, and compares the account with what the finger can
 * read on the screen. Where a press brings up the reward popup, TakePrize waits for it and
 * dismisses it before the test goes on.
 */
namespace WindingKeep.Server.Tests;

/// <summary>A festival, an egg house and a patron, played by pressing what can be seen.</summary>
public sealed class FestivalPlayTests : RichPlayerFixture
{
    const string Gifts = "VP_Gift", Hammers = "VP_Hammer";

    public FestivalPlayTests() : base(static account =>
    {
        account.ListVPTT = [new() { Name = Gifts, Quantity = 100 }, new() { Name = Hammers, Quantity = 30 }];
        // The second and third tasks are finished (5 of 5), the first is not (1 of 5). The price
        // of 12.9 is charged as 12, because the fraction is dropped, and the first refill costs
        // 15.
        account.ListEvents!.Insert(0, Open(new GamerEventData
        {
            VPName = Gifts,
            Tasks = [Task(1, 5, 40), Task(5, 5, 30), Task(5, 5, 20)],
            Exchanges = [new() { VPRequired = 12.9f, Reward = new() { ["Gem"] = 10 }, Attempt = 5 }],
            CostReset = [15],
        }));
        // With a single prize in the table the outcome of a smash is certain. One egg may be
        // opened, for 10 of the 30 hammers.
        account.ListDapTrungEvents!.Insert(0, Open(new GamerDapTrungEventData
        {
            VPName = Hammers, CanOpenEggs = 1, CostOpenEggs = [10], DapTrungDatas = new DapTrungConfig?[8],
            DapTrungCfg = [new() { Name = "Gems", RandomRate = 1, Reward = new() { ["Gem"] = 60 } }],
        }));
        // With 12 spent, the milestone of 5 at index 1 is reached and the milestone of 50 at index
        // 0 is not.
        account.ListPurchaseEvents!.Insert(0, Open(new GamerPurchaseEventData
        {
            SoTienDaNap = 12,
            Exchanges = [new() { VPRequired = 50, Attempt = 1, Reward = new() { ["Gem"] = 500 } }, new() { VPRequired = 5, Attempt = 1, Reward = new() { ["Gem"] = 50 } }],
        }));
    }) { }

    static NhiemVuEventConfig Task(int progress, int stat, long gifts) =>
        new() { function = NhiemVuFunction.KILL_BOSSES, progress = progress, stat = stat, reward = new() { [Gifts] = gifts } };

    /// <summary>
    /// Sets a window from yesterday to the day after tomorrow, so the event is running whenever the
    /// test is run, and returns the same object for use inside the Insert calls.
    /// </summary>
    static T Open<T>(T live) where T : LiveEvent
    {
        (live.ID, live.STime, live.ETime) = ("Mine", TimeUtils.Now.AddDays(-1), TimeUtils.Now.AddDays(2));
        return live;
    }

    static UserInfo Account => PlayedGame.Account;
    static GamerEventData Festival => Account.ListEvents!.Find(static live => live.ID == "Mine")!;
    static GamerDapTrungEventData House => Account.ListDapTrungEvents!.Find(static live => live.ID == "Mine")!;

    void TakePrize()
    {
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
        Game.Run(2);
        Tap("Continue");
        Game.Run(2.5);
    }

    [Fact]
    public void A_claimed_task_brings_gifts_and_these_are_swapped_for_prizes()
    {
        PopupEventsLimit.Create(Festival);
        Tap("Claim2");
        // The gifts fly to the counter by themselves, and it doesn't count them before they arrive.
        Game.Until(static () => Account.GetVPQuantity(Gifts) == 120);
        Assert.Equal(["100"], Finger.Read("EventMoney"));
        Game.Run(3);
        Assert.Equal((120, "120"), (Account.GetVPQuantity(Gifts), Finger.Read("EventMoney")[0]));
        // The second task is finished too, but nobody pressed it, so its flag must stay 0.
        Assert.Equal([0, 0, 1], Festival.Tasks.Select(static task => task.claimed));

        var gems = Account.GetCurrentGem();
        PopupEventsLimit.Instance!.Show(PopupEventsLimit.Market);
        // The dialog starts at one piece, so two presses of OneMore ask for three: 36 gifts for 30
        // gems, with 2 of 5 swaps left.
        Tap("Swap0");
        Tap("OneMore");
        Tap("OneMore");
        Tap("ConfirmSwap");
        TakePrize();
        Assert.Equal((120 - 3 * 12, gems + 30, 3), (Account.GetVPQuantity(Gifts), Account.GetCurrentGem(), Festival.Exchanges[0].Exchanged));
        Assert.Contains(Finger.Read("Prize"), static text => text.Contains("2/5"));

        Tap("Extra");
        // The refill takes 15 of the remaining 84 gifts, which leaves 69, and sets the count of
        // swaps back to 0.
        PopupConfirmUseVP.Instance!.OnYesClick();
        Game.Settle();
        Assert.Equal((69, 0), (Account.GetVPQuantity(Gifts), Festival.Exchanges[0].Exchanged));
        Assert.Contains(Finger.Read("Prize"), static text => text.Contains("5/5"));
        Assert.Equal(0, Game.World.Log.Errors);
    }

    [Fact]
    public void A_smashed_egg_shows_its_prize_and_no_more_may_be_opened_than_allowed()
    {
        PopupDapTrungEvents.Create(House).Show(PopupDapTrungEvents.Market);
        Tap("Egg5");
        Tap("Smash");
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
        Assert.Null(PopupConfirmDapTrung.Instance);
        TakePrize();
        Assert.Equal((20, 1, "Gems"), (Account.GetVPQuantity(Hammers), House.OpenedEggs, House.DapTrungDatas[5]?.Name));

        // A broken egg no longer opens the dialog. Egg 6 is whole, so its dialog does open, but
        // the one permitted egg is used up and the text must say that 0 are left.
        Tap("Egg5");
        Assert.Null(PopupConfirmDapTrung.Instance);
        Tap("Egg6");
        Tap("Smash");
        Assert.True(Finger.Reads(Localization.Format("Event_EggsLeft", 0)));
        Assert.Equal(0, Game.World.Log.Errors);
    }

    /// <summary>The player can press again as soon as the server can be reached.</summary>
    [Fact]
    public void An_egg_that_was_not_smashed_can_be_pressed_again()
    {
        PopupDapTrungEvents.Create(House).Show(PopupDapTrungEvents.Market);
        Tap("Egg5");
        Lose(Weather.Refused, () => Tap("Smash"));
        GiveUp();
        // Smash is pressed without pressing the egg first, so the dialog must have stayed open
        // through the failed request.
        Tap("Smash");
        TakePrize();
        Assert.Equal("Gems", House.DapTrungDatas[5]?.Name);
    }

    /// <summary>A player who looks at another egg before the answer comes must not see the first egg's prize in it.</summary>
    [Fact]
    public void Only_the_egg_that_was_hit_breaks()
    {
        PopupDapTrungEvents.Create(House).Show(PopupDapTrungEvents.Market);
        var first = PopupConfirmDapTrung.Creat(5, House.ID);
        // The request is sent with the first dialog as its receiver. That dialog is closed and
        // another one opened before the answer is awaited, so the answer arrives while egg 6 is on
        // display.
        GameClient.Instance!.RequestDapTrungGameEvent(House.ID, 5, first);
        first.OnCloseBtnClick(false);
        var other = PopupConfirmDapTrung.Creat(6, House.ID);
        TakePrize();
        Assert.Same(other, PopupConfirmDapTrung.Instance);
        Assert.Equal(("Gems", null), (House.DapTrungDatas[5]?.Name, House.DapTrungDatas[6]?.Name));
    }

    /// <summary>Claimed milestones move to the end of the list.</summary>
    [Fact]
    public void A_patron_thanks_once_for_every_milestone()
    {
        var gems = Account.GetCurrentGem();
        PopupPurchaseEvents.Create(Account.ListPurchaseEvents!.Find(static live => live.ID == "Mine")!);
        // This milestone isn't reached, so the press must pay nothing: the gems grow by 50 and not
        // by 550.
        Tap("Milestone0");
        Tap("Milestone1");
        TakePrize();
        Assert.Equal((gems + 50, false), (Account.GetCurrentGem(), Player.CanPress("Milestone1")));
        Assert.True(Finger.PlaceOf("Milestone0").Y > Finger.PlaceOf("Milestone1").Y);
    }

    Finger Finger => Game.Player.Finger;
}
