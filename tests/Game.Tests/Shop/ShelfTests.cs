/*
 * Checks in three languages that the shop shows the waiting time of a free chest whole, not cut
 * off.
 */
namespace WindingKeep.Tests;

public sealed class ShelfTests : InterfaceFixture
{
    [Theory]
    [InlineData("English")]
    [InlineData("Vietnamese")]
    [InlineData("Arabic")]
    public void When_a_chest_is_free_again_can_be_read(string language)
    {
        ConfigManager.SetLanguage(language);
        ConfigManager.LoadTexts();
        WindingKeepGame.OpenMenu(World);
        // A claim one minute old puts the chests into their waiting time, so that labels with the
        // FreeIn text appear.
        UserInfo.Current.chestDatas =
            ConfigManager.shopConfig.chestInfos.ConvertAll(chest => new ChestData { Name = chest.codeName, LastClaimFreeChest = World.UtcNow.AddMinutes(-1) });
        ScreenMain.instance!.GoTo(ScreenMain.Shop);
        Run(1);
        var waits = ScreenMain.instance.grpShop.Object.GetAllInChildren<Label>()
            .FindAll(static label => label.Text.StartsWith(Localization.Get("FreeIn"), StringComparison.Ordinal));
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(waits);
        Assert.All(waits, static label => Assert.False(label.IsCut, label.Text));
    }
}
