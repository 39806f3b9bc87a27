namespace WindingKeep.Workbench.Checks;

sealed class ItemRule : ContentRule
{
    const int Levels = 4;

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        var items = tables.Items!;
        for (var type = ITEMTYPE.item_atk; type < ITEMTYPE.MAX; type++)
            for (var level = 1; level <= Levels; level++)
            {
                if (items.GetItemInfor(type, level) is not { } item) yield return $"ItemConfig: {type.CodeName()} of level {level} is missing";
                else if (type == ITEMTYPE.item_summon && (item.buffStats < 1 || item.buffStats % 1 != 0)) yield return $"ItemConfig: {type.CodeName()} {level} needs whole charges";
            }
        for (var skill = AdditionalSkill.Multishot; skill < AdditionalSkill.NUM_ADDITIONAL_SKILLS; skill++)
        {
            if (items.GetAdditionalSkillInfor(skill) is not { listStats.Count: SkillMerge.HighestLevel } found)
                yield return $"ItemConfig: {skill} needs {SkillMerge.HighestLevel} levels";
            else if (skill is AdditionalSkill.Multishot or AdditionalSkill.RangeUp or AdditionalSkill.MoneyUp && found.listStats[0].StatsInfors.Count != 1)
                yield return $"ItemConfig: {skill} must have exactly one value";
        }
    }
}
