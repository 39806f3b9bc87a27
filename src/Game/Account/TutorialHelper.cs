namespace WindingKeep.Account;

/// <summary>Tells which lessons a player has finished and which can begin.</summary>
public static class TutorialHelper
{
    static TutorialTypeInfor? Find(UserInfo? user, TutorialStage stage) => user?.tutorialInfors?.infor?.Find(lesson => lesson.stage == stage);

    public static bool IsCompletedStage(UserInfo? user, TutorialStage stage) => Find(user, stage) is { stats: TutorialStats.Done };

    /// <summary>True when the lesson is still to be learned. The training battle comes before all others.</summary>
    public static bool IsShowTut(UserInfo? user, TutorialStage stage) =>
        !IsCompletedStage(user, stage) && (stage == TutorialStage.BattleTraining || IsCompletedStage(user, TutorialStage.BattleTraining));

    /// <summary>True while the player is at the first step of the training battle, and so has never seen one.</summary>
    public static bool IsFirstPlay(UserInfo? user) => Find(user, TutorialStage.BattleTraining) is { step: 1, stats: TutorialStats.Doing };
}
