namespace WindingKeep.Account;

/// <summary>What a player has learned already, and what comes next.</summary>
public static class TutorialHelper
{
    static TutorialTypeInfor? Find(UserInfo? user, TutorialStage stage) => user?.tutorialInfors?.infor?.Find(lesson => lesson.stage == stage);

    public static bool IsCompletedStage(UserInfo? user, TutorialStage stage) => Find(user, stage) is { stats: TutorialStats.Done };

    /// <summary>The battle comes first.</summary>
    public static bool IsShowTut(UserInfo? user, TutorialStage stage) =>
        !IsCompletedStage(user, stage) && (stage == TutorialStage.BattleTraining || IsCompletedStage(user, TutorialStage.BattleTraining));

    /// <summary>The player has never seen a battle.</summary>
    public static bool IsFirstPlay(UserInfo? user) => Find(user, TutorialStage.BattleTraining) is { step: 1, stats: TutorialStats.Doing };
}
