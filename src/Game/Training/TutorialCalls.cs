namespace WindingKeep.Training;

public static class TutorialCalls
{
    extension(GameClient client)
    {
        /// <summary>Reports a step of the tutorials. Without an answer it counts as done all the same.</summary>
        public void RequestDoneStepTutorialStage(TutorialStage stage, int step)
        {
            TutorialHelper.HandleBeforeResponse(step, stage);
            client.Ask(TrainingRequests.FinishLesson, new DoneStepTutorialRequest { stage = stage, step = step }, response => client.UpdateUserInfo(response.UInfo), refusal =>
            {
                if (refusal is null) client.UpdateUserDoneStepTutorial(stage, step);
            }, ignoreError: true);
        }

        /// <summary>The step is done, and with the last one the stage.</summary>
        public void UpdateUserDoneStepTutorial(TutorialStage stage, int requestStep) => client.UInfo.tutorialInfors?.FinishStep(stage, requestStep);
    }
}
