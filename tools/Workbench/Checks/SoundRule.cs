using WindingKeep.Configuration;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Checks;

sealed class SoundRule : ContentRule
{
    static readonly string[] fixedNames =
    [
        "button_click", "button_click_02", "purchase_anything", "reward_screen", "merge_upgrade", "open_chest", "upgrade_power", "Rolling", "Rolled",
        "BlackSmith_forge", "start_wave", "start_pvp", "start_pvp_2", "battle_win", "battle_lose",
    ];

    public override bool MayBeMissing => true;

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        var sounds = new SoundBank(resources).Recipes;
        var towers = tables.Towers!.towerConfigInfos.Where(t => t.codeName is not ("Blaze" or "Solar" or "Pirate" or "Stormeye" or "Lazer" or "Radiance")).SelectMany(t => (string[])[t.codeName + "_shoot", t.codeName + "_impact"]);
        return fixedNames.Concat(towers).Where(name => !sounds.ContainsKey(name)).Select(name => $"no sound {name}");
    }
}
