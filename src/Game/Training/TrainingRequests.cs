namespace WindingKeep.Training;

/// <summary>The request that reports the lessons.</summary>
public static class TrainingRequests
{
    public static readonly Request<DoneStepTutorialRequest, DoneStepTutorialResponse> FinishLesson = new("RequestDoneStepTutorial");
}
