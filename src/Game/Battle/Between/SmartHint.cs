namespace WindingKeep.Battle;

/// <summary>Notices when a new player is stuck, and chooses a hint to show before the next wave.</summary>
public sealed class SmartHint
{
    const int QuestionsUntilHint = 2;

    /// <summary>For each item in the hand, the number of waves in a row before which it has been there.</summary>
    readonly Dictionary<CompleteItemInfor, int> exitsInHand = [];

    int storeBattleBlood;

    static BattleController Battle => BattleController.Instance!;

    public void Reset()
    {
        exitsInHand.Clear();
        storeBattleBlood = 0;
    }

    /// <summary>Returns the hint to show before this wave. The first condition that is met decides, and later ones aren't checked.</summary>
    public HintType IsShowHint()
    {
        if (Battle.Mode is not { HasHints: true }) return HintType.None;
        return IsShowBlockPathHint() ? HintType.BlockPath
            : IsShowMergeTowerHint() ? HintType.MergeTower
            : IsShowPutItemHint() ? HintType.PutItem
            : IsShowMergeItemHint() ? HintType.MergeItem : HintType.None;
    }

    static bool IsFirstTimeIn(int chapter) => Battle.BattleRecord?.chapter == chapter && UserInfo.Current.GetHighestChapter() == chapter;

    static int Wave => Battle._waveController.stageNum;

    static bool IsKnown(Func<UserInfo, string> key) => Battle.World.Settings.GetInt(key(UserInfo.Current)) != 0;

    public bool IsShowBlockPathHint()
    {
        if (!IsFirstTimeIn(0)) return false;
        var lives = Battle.bloodController.CurrentBlood;
        if (Wave == 3) storeBattleBlood = lives;
        return Wave == 4 && lives < storeBattleBlood;
    }

    public bool IsShowMergeTowerHint() =>
        IsFirstTimeIn(0) && Wave == 5
        && Battle._listInventory.listInventory.All(static t => t._towerlevel == TOWERLEVEL.LEVEL1)
        && Battle.GetMainListTowerController()!._lisTowerController.TrueForAll(static t => t._level == TOWERLEVEL.LEVEL1);

    public bool IsShowPutItemHint()
    {
        if (!IsFirstTimeIn(1) || IsKnown(PlayePrefKey.GetPutItemHintKey)) return false;
        var inHand = Battle._listItem._itemInfors;
        foreach (var gone in exitsInHand.Keys.Except(inHand).ToArray()) exitsInHand.Remove(gone);
        foreach (var item in inHand) exitsInHand[item] = exitsInHand.GetValueOrDefault(item) + 1;
        return exitsInHand.Values.Any(static times => times >= QuestionsUntilHint);
    }

    public bool IsShowMergeItemHint() => IsFirstTimeIn(2) && Wave == 7 && !IsKnown(PlayePrefKey.GetMergeItemHint) && Battle.countMergeItem == 0;
}
