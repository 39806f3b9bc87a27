namespace WindingKeep.Workbench.Checks;

/// <summary>Every sound that is played by name has a recipe.</summary>
sealed class SoundRule : ContentRule
{
    static readonly string[] fixedNames =
    [
        "button_click", "button_click_02", "purchase_anything", "reward_screen", "merge_upgrade", "open_chest", "upgrade_power", "Rolling", "Rolled",
        "BlackSmith_forge", "start_wave", "start_pvp", "start_pvp_2", "battle_win", "battle_lose",
        "heartbeat", "hats_cross", "refused", "castle_hit", "wave_cleared",
        "boss_comes", "boss_dies", "enemy_dies", "enemy_met", "clock_tick", "summoned", "picked_up", "coin_lands", "card", "great_card",
    ];

    /// <summary>Towers whose shots have a sound of another name, or none.</summary>
    static readonly string[] quiet = ["Blaze", "Solar", "Pirate", "Stormeye", "Lazer", "Radiance"];

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        var recipes = new SoundBank(resources).Recipes;
        var towers = tables.Towers!.towerConfigInfos.Select(t => t.codeName).Except(quiet);
        var skilled = tables.Bots!.botConfigs.Where(b => b.CheckHasAttribute(BotAttributeType.delayBetweenActive)).Select(b => b.codeName);
        IEnumerable<(string Where, string Name)> wanted =
        [
            .. fixedNames.Select(name => ("The game", name)),
            .. towers.Select(code => ("TowerConfig " + code, code + "_shoot")), .. towers.Select(code => ("TowerConfig " + code, code + "_impact")),
            .. skilled.Select(code => ("BotConfigs " + code, code + "_skill")),
        ];
        return wanted.Where(sound => !recipes.ContainsKey(sound.Name)).Select(sound => $"{sound.Where}: no sound {sound.Name}");
    }
}
