/*
 * Builds a fixed reward for each sample and passes it to Claim, which opens the popup that
 * presents it.
 */
using WindingKeep.Configuration;
using WindingKeep.Menu;

namespace WindingKeep.Workbench;

/// <summary>What players win, above the main screen.</summary>
static class RewardSamples
{
    public static void Money() => Claim(new GeneralReward { ["Gold"] = 2500, ["Gem"] = 50 });

    public static void Mixed() => Claim(new GeneralReward { ["Gold"] = 2500, ["Gem"] = 50, ["Shard"] = 6, ["Card_Crossbow"] = 24, ["Card_Hydra"] = 9, ["Card_Sniper"] = 1 });

    public static void Chests() => Claim(new GeneralReward { ["Gold"] = -4, Chests = [new ChestReward { Name = "Chest_Rare" }, new ChestReward { Name = "Chest_Epic" }] });

    static void Claim(GeneralReward reward)
    {
        // Comes first, so that the popup opens over a main screen that is already set up.
        MenuSamples.Experienced();
        PopupNhanThuongChung.Create(null, reward, "chapter");
    }
}
