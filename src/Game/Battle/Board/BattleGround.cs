namespace WindingKeep.Battle;

/// <summary>
/// The boards of the battle, and how each mode gets its own. Background and camera follow
/// <see cref="ShownMap"/> and <see cref="ShownSize"/>.
/// </summary>
public sealed class BattleGround : Component
{
    /// <summary>How many cells the opponent's board lies to the right, where the camera on the player's own board doesn't see it.</summary>
    public const float OpponentPlace = 100;

    static readonly VisualChapterInfor duelVisuals = new()
    {
        mapName = "Map100",
        waterSprite = "1/Water_Block",
        obstacleSprite = "100/Decor_Block",
        darkColor = "100/Square_Darker",
        neuturalColr = "100/Square_Dark",
        lightColor = "100/Square_Light",
    };

    /// <summary>The player's board. Null once it is destroyed; a real null, so that <c>?.</c> works.</summary>
    public BattlefieldController? mainField
    {
        get => field == null ? null : field;
        set;
    }

    /// <summary>The opponent's board in a duel, else null.</summary>
    public BattlefieldController? pvpTeam2Field
    {
        get => field == null ? null : field;
        set;
    }

    public VisualChapterInfor visualChapterInfor { get; private set; }
    public string ShownMap { get; private set; } = "";
    public GridPos ShownSize { get; private set; }

    static BattleUserInfor SetUp => BattleUserInfor.Instance!;

    /// <summary>Builds the board from the battle's record if it has one, because the tables may have changed since a saved battle began.</summary>
    public void SetUpBoardForMainGame()
    {
        var battle = SetUp.battleUInfo!;
        var board = ConfigManager.battleGroundConfig.chapterBoards.ElementAtOrDefault(battle.chapter);
        ChooseChapterVisuals(battle.chapter);
        Build(battle.size ?? board!.size, battle.boardInfors ?? board!.boardInfors, SetUp.saveWave, battle);
    }

    public void SetUpBoardForTutorial()
    {
        var board = ConfigManager.battleGroundConfig.tutorialBoardInfors;
        visualChapterInfor = ConfigManager.chapterConfigs._tutorial.visualChapterInfor;
        SetChapterBg(visualChapterInfor.mapName, board.size);
        mainField!.SetUpGeneral(board.size, board.boardInfors, visualChapterInfor);
    }

    public void SetUpBoardForLeoThap()
    {
        var battle = SetUp.leoThapBattleUInfor!;
        var map = ConfigManager.leoThapConfig.mapRandom[battle.mapIndex];
        battle.chapter = battle.visualMap;
        ChooseChapterVisuals(battle.visualMap);
        Build(battle.size ?? map.size, battle.boardInfors ?? map.boardInfors, SetUp.leoThapSaveWave, battle);
    }

    public void SetUpBoardForModePhu(GridPos size, List<BoardInfor> layout)
    {
        ChooseAnyLand(hasWater: layout.Exists(static cells => cells.type == BLOCKTYPE.WATER));
        SetChapterBg(ShownMap, size);
        mainField!.SetUpGeneral(size, layout, visualChapterInfor);
    }

    /// <summary>Chooses the look of a random chapter. Boards with water never look like the volcano: sharks don't swim in lava.</summary>
    void ChooseAnyLand(bool hasWater)
    {
        do ChooseChapterVisuals(World.Random.Next(ConfigManager.GetRealChapterCount()));
        while (hasWater && ConfigManager.GetMapLook(ShownMap) == "volcano");
    }

    public void SetUpBoardForPvP()
    {
        var battle = SetUp.pvpBattleUInfor!;
        var map = battle.pvpMap!;
        visualChapterInfor = duelVisuals;
        ShownMap = duelVisuals.mapName;
        Build(map.size, [.. map.boardInfors ?? []], null, battle);
        // Room for both boards, with one row between them.
        SetChapterBg(ShownMap, new GridPos(2 * map.size.x + 1, map.size.y));
        if (pvpTeam2Field is not { } other) return;
        other.Object.LocalPosition = new Vector3(0, 0, OpponentPlace);
        other.SetUpGeneral(map.size, [.. map.boardInfors ?? []], visualChapterInfor);
    }

    void ChooseChapterVisuals(int chapter)
    {
        visualChapterInfor = ConfigManager.chapterConfigs.Find(chapter)?.visualChapterInfor ?? default;
        ShownMap = ConfigManager.GetMapNameForChapter(chapter);
    }

    /// <summary>Builds the board. Its boosted cells come from the saved wave when a battle resumes, else from the battle's record.</summary>
    void Build(GridPos size, List<BoardInfor> layout, SaveWaveInfor? saved, BattleUInfo battle)
    {
        SetChapterBg(ShownMap, size);
        mainField!.SetUpGeneral(size, layout, visualChapterInfor);
        mainField.GetBuffTalent(saved is null ? battle.allTowerInfors?.buffBlocks : saved.buffBlocks, false);
        mainField.NeftBlock(saved?.neftBlocks, false);
    }

    public void SetChapterBg(string mapName, GridPos size) => (ShownMap, ShownSize) = (mapName, size);

    public BlockController? GetBlockControllerFromPos(int x, int y) => mainField?.GetBlockControllerFromPos(x, y);

    /// <summary>Finds the cell at a point of the canvas, on either board. Returns null when there is none.</summary>
    public BlockController? GetBlockAtScreenPoint(Vector2 point) => mainField?.GetBlockAtScreenPoint(point) ?? pvpTeam2Field?.GetBlockAtScreenPoint(point);

    public void ClearBoard()
    {
        mainField?.ClearBoard();
        pvpTeam2Field?.ClearBoard();
    }

    public void PreviewPath(int stageNum)
    {
        if (BattleController.Instance?.GetWaveInfor(stageNum) is { } wave) PreviewPath(wave);
    }

    public void PreviewPath(WaveInfor wave)
    {
        mainField?.PreviewPath(wave);
        pvpTeam2Field?.PreviewPath(wave);
    }

    /// <summary>Fixes the enemies' paths for the wave that begins, and hides the arrows that showed them.</summary>
    public void CachePath(WaveInfor wave)
    {
        mainField?.CachePath(wave);
        mainField?.HidePreviewPath();
        pvpTeam2Field?.CachePath(wave);
        pvpTeam2Field?.HidePreviewPath();
    }

    public void BackToDefaultMaterial()
    {
        mainField?.BackToDefaultMaterial();
        pvpTeam2Field?.BackToDefaultMaterial();
    }
}
