using System.Text;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Menu;

namespace WindingKeep.Tests;

/// <summary>A server may play by tables of its own, and those may be short.</summary>
public sealed class FewChapterTests() : InterfaceFixture(GameWorlds.Make())
{
    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 4)]
    public void Few_chapters_make_a_home_too(int chapters, int chests)
    {
        var tuning = Encoding.UTF8.GetString(World.Resources.Find<TextAsset>("Configs/otherConfig")!.Bytes).Replace("\"RealChapterCount\": 10", $"\"RealChapterCount\": {chapters}");
        ConfigManager.LoadConfigs_Client(name => name == "otherConfig" ? Encoding.UTF8.GetBytes(tuning) : null);
        WindingKeepGame.OpenMenu(World);
        Run(1.5);
        var shown = new List<RewardChestButton>();
        World.Find<NormalChestGroup>()!.Object.GetAllInChildren(shown);
        Assert.Equal((chests, 0), (shown.Count(static chest => chest.Object.Active), World.Log.Errors));
    }
}
