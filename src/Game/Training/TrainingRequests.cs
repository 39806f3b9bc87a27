namespace WindingKeep.Training;

/// <summary>What is reported of the lessons.</summary>
public static class TrainingRequests
{
    public static readonly Request<DoneStepTutorialRequest, DoneStepTutorialResponse> FinishLesson = new("RequestDoneStepTutorial");
}
