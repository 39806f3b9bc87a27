namespace WindingKeep.Battle;

/// <summary>Marks on a cell: what the player can choose during a drag, and the trace of a tower that is gone.</summary>
[Flags]
public enum BlockMarks { None = 0, Empty = 1, Upgrade = 2, Select = 4, Trace = 8 }

/// <summary>What a cell looks like. The view compares <see cref="LooksVersion"/> and the counts of effects to notice changes.</summary>
public sealed partial class BlockController
{
    const BlockMarks ChoiceMarks = BlockMarks.Empty | BlockMarks.Upgrade | BlockMarks.Select;

    /// <summary>The eight cells around one, clockwise from the cell above. Each corner is at an odd index, between the sides next to it.</summary>
    static readonly GridPos[] shores = [new(-1, 0), new(-1, 1), new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1)];

    /// <summary>Increases whenever the cell looks different.</summary>
    public int LooksVersion { get; private set; }
    public int MergeEffects { get; private set; }
    public int CurseEffects { get; private set; }
    public int BossEffects { get; private set; }

    /// <summary>The cell type that is shown. It differs from the actual one while the player holds a rock over the cell.</summary>
    public BLOCKTYPE ShownType { get; private set; }
    public BlockMarks Marks { get; private set; }
    /// <summary>Radius of the range circle around the cell, in cells. 0 when there is none.</summary>
    public float ShownRange { get; private set; }
    /// <summary>False when the range circle is red, because the player can't drop something here.</summary>
    public bool IsRangeSuitable { get; private set; }
    /// <summary>Current and most lives, like "2/3". Only for the base.</summary>
    public string HeartText { get; private set; } = "";
    /// <summary>Number of waves until enemies come out of this gate. 0 when they come in the current wave or never.</summary>
    public int WavesUntilUse { get; private set; }
    /// <summary>True between waves when a boss will come out of this gate in the next one.</summary>
    public bool AwaitsBoss { get; private set; }

    void ResetLooks()
    {
        ShownType = type;
        (Marks, ShownRange, HeartText, WavesUntilUse, AwaitsBoss) = (BlockMarks.None, 0, "", 0, false);
        LooksVersion++;
    }

    public void ShowVisual(BLOCKTYPE kind)
    {
        ShownType = kind;
        LooksVersion++;
    }

    /// <summary>Adds marks. It never removes any.</summary>
    public void ChangeSprite(bool isEmpty = false, bool isUpgrade = false, bool isSelect = false) =>
        SetMarks(Marks | (isEmpty ? BlockMarks.Empty : 0) | (isUpgrade ? BlockMarks.Upgrade : 0) | (isSelect ? BlockMarks.Select : 0));

    public void ChangeDefaultSprite()
    {
        SetMarks(Marks & ~ChoiceMarks);
        HideRange();
    }

    public void OnOffVestigateBlock(bool show) => SetMarks(show ? Marks | BlockMarks.Trace : Marks & ~BlockMarks.Trace);

    void SetMarks(BlockMarks marks)
    {
        if (marks == Marks) return;
        Marks = marks;
        LooksVersion++;
    }

    /// <summary>Shows the range of the cell's tower.</summary>
    public void ShowRange()
    {
        if (_towerController is { } tower) ShowRange(tower.currentStats[TypeStats.RANGE], true);
    }

    public void ShowRange(float range, bool isSuit)
    {
        if (ShownRange == range && IsRangeSuitable == isSuit) return;
        (ShownRange, IsRangeSuitable) = (range, isSuit);
        LooksVersion++;
    }

    public void HideRange() => ShowRange(0, IsRangeSuitable);

    public void ShowFxMerge() => MergeEffects++;

    public void ShowCurse() => CurseEffects++;

    /// <summary>Shows that a boss comes out of this gate.</summary>
    public void ShowBoss() => BossEffects++;

    public void ShowBlood(int hp, int maxHP)
    {
        if (type != BLOCKTYPE.END) return;
        HeartText = $"{hp}/{maxHP}";
        LooksVersion++;
    }

    public void ShowStatsStartGate()
    {
        WavesUntilUse = Math.Max(0, FindNearstRoundStart());
        AwaitsBoss = Battle is { IsInWaveBattle: false, _waveController.Coming: { } wave } && wave.HasBossFrom(type);
        LooksVersion++;
    }

    /// <summary>Returns the number of waves until enemies come out of this gate, or -1 when none will.</summary>
    public int FindNearstRoundStart()
    {
        if (Battle is not { Mode.OwnWave: null } battle) return 0;
        var current = battle._waveController.stageNum;
        for (var stage = current; battle.GetWaveInfor(stage) is { } wave; stage++)
            if (wave.CheckHasWaveStartFromGate(type)) return stage - current;
        return -1;
    }

    /// <summary>
    /// Returns which of the eight cells around this one are land, clockwise from the cell above, like "11000001" with 1 for land
    /// and 0 for water. A corner also counts as land when a side next to it is land.
    /// </summary>
    public string WaterMask()
    {
        Span<char> mask = stackalloc char[shores.Length];
        for (var i = 0; i < shores.Length; i++)
            mask[i] = battlefield.GetBlockControllerFromPos(postion.x + shores[i].x, postion.y + shores[i].y)?.type == BLOCKTYPE.WATER ? '0' : '1';
        for (var corner = 1; corner < shores.Length; corner += 2)
            if (mask[corner - 1] == '1' || mask[(corner + 1) % shores.Length] == '1') mask[corner] = '1';
        return new string(mask);
    }
}
