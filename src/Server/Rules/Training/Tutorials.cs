namespace WindingKeep.Server;

/// <summary>Keeps how far each player is in the lessons.</summary>
static class Tutorials
{
    /// <summary>Notes a finished step. Steps only go forward, even when their reports come late or twice.</summary>
    public static DoneStepTutorialResponse FinishStep(Visit visit, DoneStepTutorialRequest request)
    {
        var lessons = visit.Account.tutorialInfors!;
        if (lessons.infor.Find(lesson => lesson.stage == request.stage) is not { } lesson || request.step < 0) return Refusal.Of<DoneStepTutorialResponse>("InvalidRequest");
        if (lesson.stats != TutorialStats.Done && request.step >= lesson.step) lessons.FinishStep(request.stage, request.step);
        return new DoneStepTutorialResponse();
    }
}
