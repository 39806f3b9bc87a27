namespace WindingKeep.Training;

public static class TutorialCalls
{
    extension(GameClient client)
    {
        /// <summary>
        /// Reports a finished step of the tutorials, after opening what follows it, such as the training battle or its result. Without an
        /// answer the step counts as finished all the same.
        /// </summary>
        public void RequestDoneStepTutorialStage(TutorialStage stage, int step)
        {
            TutorialHelper.HandleBeforeResponse(step, stage);
            client.Ask(TrainingRequests.FinishLesson, new DoneStepTutorialRequest { stage = stage, step = step }, response => client.UpdateUserInfo(response.UInfo), refusal =>
            {
                if (refusal is null) client.UpdateUserDoneStepTutorial(stage, step);
            }, ignoreError: true);
        }

        /// <summary>Finishes a step, and with its last step the stage.</summary>
        public void UpdateUserDoneStepTutorial(TutorialStage stage, int requestStep) => client.UInfo.tutorialInfors?.FinishStep(stage, requestStep);
    }
}
