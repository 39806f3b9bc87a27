/*
 * Checks that lists allocate nothing once they are warm, at rest as well as in motion. Column,
 * Rows and Pages each build one kind of list under Root and return an action that sets it moving;
 * Step applies that action and draws one frame. The test plays the same 200 frames twice and
 * measures the second run.
 */
namespace WindingKeep.Tests;

public sealed class QuietListTests : BareInterface
{
    [Theory]
    [InlineData("column", 0)]
    [InlineData("column", 900)]
    [InlineData("rows", 0)]
    [InlineData("rows", 900)]
    [InlineData("pages", 0)]
    [InlineData("pages", 900)]
    public void Nothing_is_allocated_while_a_list_rests_or_scrolls(string kind, float speed)
    {
        var move = kind switch
        {
            "column" => Column(),
            "rows" => Rows(),
            _ => Pages(),
        };
        // The first run creates the rows and compiles the methods, so only the second one is measured.
        Go();
        Assert.Equal(0, Allocated.By(Go));

        void Go()
        {
            // A hundred frames one way and a hundred back, so rows both enter and leave at either
            // edge. The speed is set again in each frame, which keeps the list from slowing down.
            for (var i = 0; i < 200; i++) Step(move, i < 100 ? speed : -speed);
        }
    }

    void Step(Action<float> move, float speed)
    {
        // At speed 0 the action isn't called at all, so the list truly rests.
        if (speed != 0) move(speed);
        World.Frame(Clock.UsualFrame);
    }

    Action<float> Column()
    {
        var list = Root.AddColumn(0, 0, 600, 700);
        for (var i = 0; i < 40; i++) list.content!.Object.AddRow(0, 0, 580, 100).AddText($"Row {i}", 40, 0, 300, 92, Letters.Dark(38));
        list.AddMarkers();
        list.AddScrollbar();
        list.Object.Add<TarvikUIScrollRectOcclusion>();
        return speed => list.Velocity = new Vector2(0, speed);
    }

    Action<float> Rows()
    {
        // The texts are made beforehand, because building a string in the fill callback would
        // itself allocate during the measured run.
        string[] texts = [.. Enumerable.Range(0, 100).Select(static i => $"Row {i}")];
        var list = Root.AddRowList(0, 0, 600, 700, 100, static parent =>
        {
            var row = parent.AddRow(0, 0, 580, 90);
            row.AddText("", 40, 0, 300, 80, Letters.Dark(38));
            return row;
        }, (row, number) => row.GetInChildren<Label>()!.Text = texts[number]);
        list.Show(texts.Length);
        return speed => list.Scroll.Velocity = new Vector2(0, speed);
    }

    Action<float> Pages()
    {
        var (pages, _) = Root.AddPages(0, 0, 600, 1000, 3);
        // Only the sign of the speed matters here: 900 leads to the last of the three panels,
        // index 2, and -900 back to index 0.
        return speed => pages.GoToPanel(speed > 0 ? 2 : 0);
    }
}
