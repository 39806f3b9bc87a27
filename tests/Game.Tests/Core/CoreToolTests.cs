/*
 * Checks small tools of the core: the views of the account, the event dispatcher, a random number
 * of a figure, fair luck and the drawing of places. Each test gets a new World through the
 * fixture, so objects and log counts of one don't reach another.
 */
namespace WindingKeep.Tests;

public sealed class CoreToolTests() : WorldFixture(new World())
{
    sealed class View : NetworkDataSync
    {
        public List<string>? Said;

        public override void SyncNetworkData()
        {
            Said!.Add(Object.Name);
            // D has already noted its name, so its failure shows only if it keeps the views after
            // it from being told.
            if (Object.Name == "D") throw new InvalidOperationException("This view cannot be shown");
        }
    }

    [Fact]
    public void Views_read_the_account_anew_the_latest_first()
    {
        var said = new List<string>();
        var views = "ABCD".Select(name =>
        {
            var view = World.Create(name.ToString()).Add<View>();
            view.Said = said;
            return view;
        }).ToArray();
        views[1].Object.SetActive(false);
        views[2].Object.Destroy();
        NetworkDataSync.SyncAll();
        views[1].Object.SetActive(true);
        NetworkDataSync.SyncAll();
        // The first round reaches D and A, because B is inactive and C destroyed. Waking puts B in
        // front as the latest, so the second round is B, D, A.
        Assert.Equal("DABDA", string.Concat(said));
    }

    [Fact]
    public void Listeners_are_told_in_their_order_as_often_as_they_registered()
    {
        var said = new List<string>();
        Action<object?> first = what => said.Add("1" + what), second = what => said.Add("2" + what);
        var events = EventDispatcher.Instance;
        foreach (var listener in (Action<object?>[])[first, second, first]) events.RegisterListener(EventID.OnMonsterDie, listener);
        events.PostEvent(EventID.OnMonsterDie, "a");
        // Takes away one registration, and it is the later of the two: first is still told before
        // second, as 1b and 2b show.
        events.RemoveListener(EventID.OnMonsterDie, first);
        events.PostEvent(EventID.OnMonsterDie, "b");
        // An event without listeners passes quietly.
        events.PostEvent(EventID.OnGoblinDie);
        Assert.Equal(["1a", "2a", "1a", "1b", "2b"], said);
    }

    [Fact]
    public void A_figure_draws_one_of_its_numbers_anew_with_each_clip()
    {
        var figure = World.Create("figure").Add<Figure>();
        figure.Picture = GameContent.Shared.Pictures.Get("towers/Wukong");
        // The range decides the result whatever is drawn: from 1 to 2 the cloud shows, from -2 to
        // -1 it doesn't.
        var luck = figure.Object.Add<AnimRandomFloatParam>(p => (p.state, p.paramName, p.minValue, p.maxValue) = ("attack", "onCloud", 1, 2));
        World.Frame(Clock.UsualFrame);
        Assert.False(figure.ShowsPart("cloud"));
        figure.Play("attack");
        World.Frame(Clock.UsualFrame);
        Assert.True(figure.ShowsPart("cloud"));
        (luck.minValue, luck.maxValue) = (-2, -1);
        // The clip is still the same, so the new range has no effect yet. Only leaving attack and
        // entering it again draws anew.
        World.Frame(Clock.UsualFrame);
        Assert.True(figure.ShowsPart("cloud"));
        figure.Play("idle");
        World.Frame(Clock.UsualFrame);
        figure.Play("attack");
        World.Frame(Clock.UsualFrame);
        Assert.False(figure.ShowsPart("cloud"));
    }

    [Theory]
    [InlineData(25, 25, 12)]
    [InlineData(5, 5, 264)]
    [InlineData(0, 1, 6411)]
    [InlineData(55, 40, 5)]
    public void Fair_luck_keeps_its_chance_and_never_fails_for_long(int asked, int percent, int longestWait)
    {
        World.Log.Written += (_, _) => { };
        // Chances of 0 and 55 are outside the accepted range. They turn into 1 and 40 percent,
        // with one error in the log.
        var luck = new PseudoRandomGenerator(asked);
        var (rolls, hits, wait, longest) = (400_000, 0, 0, 0);
        for (var i = 0; i < rolls; i++)
        {
            wait++;
            if (!luck.CheckRandom()) continue;
            (hits, longest, wait) = (hits + 1, Math.Max(longest, wait), 0);
        }
        // The share of hits may be off by 3 percent of itself: for 25 percent that means 24.25 to
        // 25.75.
        Assert.InRange(hits * 100d / rolls, percent * 0.97, percent * 1.03);
        // The wait includes the roll that hits, so two hits in a row give 1.
        Assert.InRange(longest, 1, longestWait);
        Assert.Equal(asked == percent ? 0 : 1, World.Log.Errors);
    }

    [Fact]
    public void Places_are_drawn_without_a_repetition()
    {
        // Five places asked from three give just the three. They come in random order and are
        // sorted for the comparison.
        Assert.Equal([0, 1, 2], TarvikUtils.GetRandomListIndex(3, 5).Order());
        Assert.Empty(TarvikUtils.GetRandomListIndex(10, 0));
        Assert.Equal(4, TarvikUtils.GetRandomListIndex(10, 4).Distinct().Count());
    }
}
