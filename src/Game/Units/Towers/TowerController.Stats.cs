namespace WindingKeep.Units;

public partial class TowerController
{
    const float SmallestFlashChange = 0.001f;

    static readonly TypeStats[] tableStats = [TypeStats.ATK, TypeStats.RANGE, TypeStats.SPEED, TypeStats.ReduceATK,
        TypeStats.ReduceATKSPEED, TypeStats.CRITDMG, TypeStats.CRITRATE];
    static readonly TypeStats[] calculated = [TypeStats.RANGE, TypeStats.ATK, TypeStats.SPEED, TypeStats.ReduceATK,
        TypeStats.ReduceATKSPEED, TypeStats.CRITDMG, TypeStats.CRITRATE];

    readonly Dictionary<TypeStats, float> buffPassive = [], buffFlash = [], buffAdditionalSkill = [], buffItem = [];

    /// <summary>What the merge level alone gives. Every bonus in percent is a share of these values.</summary>
    public Dictionary<TypeStats, float> initStats { get; } = [];
    public Dictionary<TypeStats, float> currentStats { get; } = [];
    /// <summary>The stats at the beginning of the wave.</summary>
    public Dictionary<TypeStats, float> prebattleStats { get; } = [];
    /// <summary>Values for the report of the wave: the hardest hit, and what <see cref="GetSpecialStats"/> adds.</summary>
    public Dictionary<TypeStats, float> specialStats { get; } = [];

    void ResetTables()
    {
        foreach (var table in (ReadOnlySpan<Dictionary<TypeStats, float>>)[initStats, currentStats, prebattleStats,
            buffPassive, buffFlash, buffAdditionalSkill, buffItem]) ResetDictionary(table);
        ResetSpecialStats();
        specialStats[TypeStats.NUMSOLARGROUP] = 0;
        initStats[TypeStats.SPEED] = initStats[TypeStats.ReduceATKSPEED] = GetInitStats(AttributeType.AttackSpeed, (int)_level);
        initStats[TypeStats.ATK] = initStats[TypeStats.ReduceATK] = GetInitStats(AttributeType.BasicDamage, (int)_level);
        initStats[TypeStats.RANGE] = GetInitStats(AttributeType.Range, (int)_level);
        initStats[TypeStats.CRITRATE] = BattleController.Instance?.GetCritRate() ?? 0;
        initStats[TypeStats.CRITDMG] = BattleController.Instance?.GetCritDamage() ?? 0;
        TakeBoostsOfMode();
    }

    static void ResetDictionary(Dictionary<TypeStats, float> table)
    {
        table.Clear();
        foreach (var stat in tableStats) table[stat] = 0;
    }

    public virtual float GetInitStats(AttributeType type, int level)
    {
        var value = _infor.GetValueAttribute(type, level);
        return value + value * FirstDesign(ConfigManager.GetTypeExtraAttribute(type)) / 100;
    }

    /// <summary>Grows whenever the stats may have changed, so that a view knows when to read them again.</summary>
    public int StatsVersion { get; protected set; }

    public virtual void CalculateFinalStats()
    {
        StatsVersion++;
        foreach (var stat in tableStats) currentStats[stat] = stat is TypeStats.ReduceATK or TypeStats.ReduceATKSPEED ? 0 : initStats[stat];
        ResetDictionary(buffItem);
        ResetDictionary(buffAdditionalSkill);
        foreach (var item in _itemController.items) BuffItem(item._infor);
        buffAdditionalSkill[TypeStats.RANGE] = Skill(AdditionalSkill.RangeUp, AdditionalConfigType.None) / 100 * initStats[TypeStats.RANGE];
        foreach (var stat in calculated) CalculateFinalStatsForEachType(stat);
        currentStats[TypeStats.ATK] -= currentStats[TypeStats.ReduceATK];
        currentStats[TypeStats.SPEED] -= currentStats[TypeStats.ReduceATKSPEED];
    }

    void BuffItem(ItemInfor item)
    {
        TypeStats? stat = item.itemType switch
        {
            ITEMTYPE.item_atk => TypeStats.ATK,
            ITEMTYPE.item_range => TypeStats.RANGE,
            ITEMTYPE.item_atkspd => TypeStats.SPEED,
            _ => null,
        };
        if (stat is null) World.Log.Error("Check type of Item buff");
        if (stat is { } raised) buffItem[raised] += item.buffStats / 100 * initStats[raised];
    }

    protected virtual void CalculateFinalStatsForEachType(TypeStats stat)
    {
        var percent = CellPercent(stat) + FlashPercent(stat);
        if (battlefield != null && blockController is { } cell) percent += battlefield.CalculateBlockAuraBuff(cell, stat);
        currentStats[stat] += percent / 100 * initStats[stat] + buffItem[stat] + buffAdditionalSkill[stat] + Passive(stat);
    }

    /// <summary>
    /// A passive bonus. For critical hits it is a number of points, else a share of <see cref="initStats"/>, which may change
    /// with the tower's place.
    /// </summary>
    float Passive(TypeStats stat) => stat is TypeStats.CRITDMG or TypeStats.CRITRATE ? buffPassive[stat] : buffPassive[stat] / 100 * initStats[stat];

    float CellPercent(TypeStats stat) => blockController?.buffBlockAuraStats.GetValueOrDefault(stat) ?? 0;

    /// <summary>The bonus that neighbours give, in percent. Only the strongest neighbour counts.</summary>
    float FlashPercent(TypeStats stat)
    {
        var strongest = 0f;
        if (blockController is not { } cell) return strongest;
        foreach (var neighbour in cell.neighbors)
            if (neighbour._towerController is { } tower) strongest = MathF.Max(strongest, tower.buffFlash.GetValueOrDefault(stat));
        return strongest;
    }

    /// <summary>Sets a passive bonus in place of an earlier one of the same kind.</summary>
    public void BuffPassive(TypeStats type, float buffStats)
    {
        ProcessBuffPassive(type, buffStats);
        CalculateFinalStats();
    }

    void ProcessBuffPassive(TypeStats type, float buffStats)
    {
        if (!initStats.ContainsKey(type)) World.Log.Error("Check type of Item buff");
        else buffPassive[type] = buffStats;
    }

    /// <summary>Takes over the bonuses that some modes give to all towers, including those that are built later.</summary>
    void TakeBoostsOfMode()
    {
        if (BattleController.Instance?.Mode?.buffCurrent is not { } boosts) return;
        foreach (var (stat, total) in boosts) ProcessBuffPassive(stat, total);
    }

    /// <summary>Sets the bonus that this tower offers its neighbours, in percent. Returns false when it has not changed.</summary>
    public bool BuffFlash(TypeStats type, float buffStats)
    {
        if (buffFlash.TryGetValue(type, out var before) && MathF.Abs(before - buffStats) <= SmallestFlashChange) return false;
        buffFlash[type] = buffStats;
        return true;
    }

    public virtual void StorePreBatlleStats()
    {
        CalculateFinalStats();
        ResetSpecialStats();
        RememberStats();
    }

    void RememberStats()
    {
        foreach (var stat in (ReadOnlySpan<TypeStats>)[TypeStats.ATK, TypeStats.RANGE, TypeStats.SPEED]) prebattleStats[stat] = currentStats[stat];
    }

    /// <summary>Updates the values for the report of the wave, except for the hardest hit, which is in it already.</summary>
    public virtual void GetSpecialStats()
    {
        if (Has(AttributeType.Slow)) specialStats[TypeStats.SLOW] = GetSlowPer();
        specialStats[TypeStats.WEAKEN] = GetWeakenMax();
    }

    void ResetSpecialStats()
    {
        foreach (var stat in (ReadOnlySpan<TypeStats>)[TypeStats.ATK, TypeStats.SLOW, TypeStats.WEAKEN, TypeStats.NUMLEVELFLASHBUFFED]) specialStats[stat] = 0;
    }
}
