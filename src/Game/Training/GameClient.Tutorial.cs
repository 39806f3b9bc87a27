using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    /// <summary>Reports a step of the tutorials. Without an answer it counts as done all the same.</summary>
    public void RequestDoneStepTutorialStage(TutorialStage stage, int step)
    {
        TutorialHelper.HandleBeforeResponse(step, stage);
        Ask(TrainingRequests.FinishLesson, new DoneStepTutorialRequest { stage = stage, step = step }, response => UpdateUserInfo(response.UInfo), refusal =>
        {
            if (refusal is null) UpdateUserDoneStepTutorial(stage, step);
        }, ignoreError: true);
    }

    /// <summary>The step is done, and with the last one the stage.</summary>
    public void UpdateUserDoneStepTutorial(TutorialStage stage, int requestStep) => UInfo.tutorialInfors?.FinishStep(stage, requestStep);
}
