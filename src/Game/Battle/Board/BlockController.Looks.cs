namespace WindingKeep.Battle;

/// <summary>Marks on a cell while the player chooses, and the trace of a tower that is gone.</summary>
[Flags]
public enum BlockMarks { None = 0, Empty = 1, Upgrade = 2, Select = 4, Trace = 8 }

/// <summary>What is to be seen of a cell. Whoever draws it compares <see cref="LooksVersion"/> and the counts of effects.</summary>
public sealed partial class BlockController
{
    const BlockMarks ChoiceMarks = BlockMarks.Empty | BlockMarks.Upgrade | BlockMarks.Select;

    /// <summary>Where water borders on land, clockwise from above; the corners follow the sides next to them.</summary>
    static readonly GridPos[] shores = [new(-1, 0), new(-1, 1), new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1)];

    /// <summary>Grows whenever something about the cell looks different.</summary>
    public int LooksVersion { get; private set; }
    public int MergeEffects { get; private set; }
    public int CurseEffects { get; private set; }
    public int BossEffects { get; private set; }

    /// <summary>The kind that is shown; another than the own while a rock hovers over the cell.</summary>
    public BLOCKTYPE ShownType { get; private set; }
    public BlockMarks Marks { get; private set; }
    /// <summary>Radius of the circle around the cell; 0 shows none.</summary>
    public float ShownRange { get; private set; }
    public bool IsRangeSuitable { get; private set; }
    /// <summary>Lives, on the base.</summary>
    public string HeartText { get; private set; } = "";
    /// <summary>Waves until enemies come out of this gate; 0 when they do now, or never will.</summary>
    public int WavesUntilUse { get; private set; }
    /// <summary>While the player builds: a boss will come out of this gate.</summary>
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

    /// <summary>Adds marks; it never takes one away.</summary>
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

    /// <summary>Shows how far the cell's tower reaches.</summary>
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

    /// <summary>A boss steps out of this gate.</summary>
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

    /// <summary>Waves until enemies come out of this gate, -1 when none will.</summary>
    public int FindNearstRoundStart()
    {
        if (Battle is not { Mode.OwnWave: null } battle) return 0;
        var current = battle._waveController.stageNum;
        for (var stage = current; battle.GetWaveInfor(stage) is { } wave; stage++)
            if (wave.CheckHasWaveStartFromGate(type)) return stage - current;
        return -1;
    }

    /// <summary>Which of its eight sides and corners touch land, as the name of the water's picture: "11000001".</summary>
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
