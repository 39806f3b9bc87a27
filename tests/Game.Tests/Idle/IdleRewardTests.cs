/*
 * Checks that idle rewards are summed up as they are paid and that their tiles leave the buttons
 * free. Both tests change the shared account first, as the summary and the popups take their
 * numbers from it.
 */
namespace WindingKeep.Tests;

public sealed class IdleRewardTests : MenuFixture
{
    /// <summary>Each tower gets the same amount, and the prize shows the sum.</summary>
    [Fact]
    public void Experience_for_all_towers_is_shown_as_it_will_be_paid()
    {
        var towers = GameClient.Instance!.UInfo.listTower!;
        // Only towers with a level count, here seven: 7 × 185 = 1295.
        for (var i = 0; i < towers.Count; i++) towers[i].towerCardLevel = i < 7 ? 1 : 0;
        Assert.Equal([(RewardChung.AllMastery, "+1295")], RewardSummary.Of(new() { [RewardChung.AllMastery] = 185 }));
    }

    [Fact]
    public void A_night_that_brought_one_of_everything_stands_above_the_buttons()
    {
        var found = new GeneralReward { [RewardChung.GOLD] = 500, ["MasteryExpAll"] = 70 };
        // A code that is already there is overwritten, not added, so Count is the number of
        // different codes and thus of tiles.
        foreach (var code in ConfigManager.afkRewards!.Keys) found[code] = 1;
        GameClient.Instance!.UInfo.afkRewardData = new() { afkRewards = found, afkRewardExtra = found };
        PopupBase[] popups = [PopupAfkReward.Create(), PopupAfkExtra.Creat()];
        Run(2);
        foreach (var (popup, button) in popups.Zip(["ClaimIdle", "ClaimMore"]))
        {
            var tiles = popup.Object.GetAllInChildren<ItemChung>();
            var (min, size) = Finger.Find(button)!.Rect!.OnCanvas;
            Assert.Equal(found.Count, tiles.Count);
            // Y grows upwards: a tile's lower edge must lie above the button's upper edge.
            Assert.All(tiles, tile => Assert.True(tile.Object.Rect!.OnCanvas.Min.Y > min.Y + size.Y));
        }
    }
}
