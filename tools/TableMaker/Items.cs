using static WindingKeep.Tables.AdditionalConfigType;

namespace WindingKeep.TableMaker;

/// <summary>The items of a battle, and the skills that they can carry.</summary>
static class Items
{
    const int Levels = 4, SkillLevels = 9;

    public static ItemConfig Table => new()
    {
        maxItemPerTower = 3,
        items =
        [
            .. Make(ITEMTYPE.item_atk, "ATK", [15, 30, 55, 90], [6, 12, 24, 45], [2, 5, 11, 22]),
            .. Make(ITEMTYPE.item_range, "RANGE", [8, 14, 22, 32], [5, 10, 20, 38], [1, 2, 5, 10]),
            .. Make(ITEMTYPE.item_atkspd, "ATKSPD", [12, 24, 42, 70], [6, 12, 24, 45], [2, 4, 9, 18]),
            .. Make(ITEMTYPE.item_up_star, "Star", [2, 3, 4, 5], [8, 16, 32, 60], [7, 11, 17, 25]),
            .. Make(ITEMTYPE.item_summon, "Silver", [2, 3, 4, 5], [5, 8, 11, 14], [5, 8, 11, 14]),
        ],
        listAdditional =
        [
            Skill(AdditionalSkill.Multishot, (None, i => i + 1)),
            Skill(AdditionalSkill.IceAtk, (SpeedPer, i => 10 + 3 * i), (SlowMax, _ => 40), (TimeActive, _ => 2)),
            Skill(AdditionalSkill.RangeUp, (None, i => 10 + 4 * i)),
            Skill(AdditionalSkill.BerserkForm, (SpeedPer, i => 1.3f + .1f * i), (TimeActive, _ => 3)),
            Skill(AdditionalSkill.ChargeAtk, (AtkPer, i => 3 + .5f * i), (Cooldown, _ => 8)),
            Skill(AdditionalSkill.LightningAtk, (AtkPer, i => 15 + 8 * i)),
            Skill(AdditionalSkill.MoneyUp, (None, i => 10 + 5 * i)),
            Skill(AdditionalSkill.Stun, (StunPer, i => 4 + 2 * i), (TimeActive, _ => .8f), (Cooldown, _ => 1)),
            Skill(AdditionalSkill.CrossAtk, (NumBullets, i => new[] { 4, 4, 5, 5, 6, 6, 7, 7, 8 }[i]), (AtkPer, i => 20 + 4 * i)),
            Skill(AdditionalSkill.WeakenAtk, (WeakenPer, i => 3 + i), (WeakenMax, i => 15 + 3 * i), (TimeActive, _ => 3)),
        ],
    };

    static IEnumerable<ItemInfor> Make(ITEMTYPE type, string stats, float[] buff, int[] price, int[] rushPrice) => Enumerable.Range(0, Levels).Select(i => new ItemInfor
    {
        itemType = type, itemName = type.CodeName() + "_Name", level = i + 1, buffStats = buff[i], price = price[i], priceInGoblinMode = rushPrice[i],
        sprite = $"{type.CodeName()}_{i + 1}", sprite_small = $"{type.CodeName()}_{i + 1}", statsSprite = stats,
    });

    static AdditionalSkillInfor Skill(AdditionalSkill type, params (AdditionalConfigType Type, Func<int, float> Value)[] values) => new()
    {
        type = type,
        listStats = [.. Enumerable.Range(0, SkillLevels)
            .Select(i => new Stats { StatsInfors = [.. values.Select(v => new StatsInfor { type = v.Type, _stats = MathF.Round(v.Value(i), 3) })] })],
    };
}
