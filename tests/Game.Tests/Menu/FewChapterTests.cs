/*
 * Loads the tables with another number of chapters, opens the menu and counts the chests on the
 * home screen.
 */
using System.Text;

namespace WindingKeep.Tests;

/// <summary>The tables of another server may have few chapters.</summary>
public sealed class FewChapterTests : InterfaceFixture
{
    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 4)]
    public void Few_chapters_make_a_home_too(int chapters, int chests)
    {
        // The text must match exactly, space included. If the table is written differently,
        // Replace changes nothing and the cases run with the table's own number.
        var tuning = Encoding.UTF8.GetString(World.Resources.Find<TextAsset>("Configs/otherConfig")!.Bytes)
            .Replace("\"RealChapterCount\": 10", $"\"RealChapterCount\": {chapters}");
        ConfigManager.LoadConfigs_Client(name => name == "otherConfig" ? Encoding.UTF8.GetBytes(tuning) : null);
        WindingKeepGame.OpenMenu(World);
        Run(1.5);
        Assert.Equal((chests, 0), (World.Find<NormalChestGroup>()!.Object.GetAllInChildren<RewardChestButton>().Count, World.Log.Errors));
    }
}
