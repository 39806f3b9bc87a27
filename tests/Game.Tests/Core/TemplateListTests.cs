/*
 * Finds by reflection each non-abstract popup and screen class of the game's assembly and checks
 * that the shared content has a template named like it, ignoring what precedes the first slash.
 */
namespace WindingKeep.Tests;

public class TemplateListTests
{
    [Fact]
    public void Every_popup_and_screen_can_be_opened_by_name()
    {
        var classes = typeof(GameContent).Assembly.GetTypes()
            .Where(static type => !type.IsAbstract && (type.IsSubclassOf(typeof(PopupBase)) || type.IsSubclassOf(typeof(ScreenBase)))).Select(static type => type.Name);
        // A name without a slash gives -1 + 1 = 0 and stays whole.
        var known = GameContent.Shared.Names<Template>().Select(static name => name[(name.IndexOf('/') + 1)..]);
        Assert.Equal([], classes.Except(known));
    }
}
