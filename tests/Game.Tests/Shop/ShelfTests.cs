using Tarvik.GUI.Pellix;
using WindingKeep.Account;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Interface;

namespace WindingKeep.Tests;

public sealed class ShelfTests : InterfaceFixture
{
    public ShelfTests() : base(GameWorlds.Make()) { }

    [Theory]
    [InlineData("English")]
    [InlineData("Vietnamese")]
    [InlineData("Arabic")]
    public void When_a_chest_is_free_again_can_be_read(string language)
    {
        ConfigManager.SetLanguage(language);
        ConfigManager.LoadTexts();
        WindingKeepGame.OpenMenu(World);
        UserInfo.Current.chestDatas = ConfigManager.shopConfig.chestInfos.ConvertAll(chest => new ChestData { Name = chest.codeName, LastClaimFreeChest = World.UtcNow.AddMinutes(-1) });
        ScreenMain.instance!.GoTo(ScreenMain.Shop);
        Run(1);
        var labels = new List<Label>();
        ScreenMain.instance.grpShop.Object.GetAllInChildren(labels);
        var waits = labels.FindAll(static label => label.Text.StartsWith(Localization.Get("FreeIn"), StringComparison.Ordinal));
        Assert.NotEmpty(waits);
        Assert.All(waits, static label => Assert.False(label.IsCut, label.Text));
    }
}
