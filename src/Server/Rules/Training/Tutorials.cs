namespace WindingKeep.Server;

/// <summary>What a player has been shown.</summary>
static class Tutorials
{
    /// <summary>Steps only go forward, also when their reports come late or again.</summary>
    public static DoneStepTutorialResponse FinishStep(Visit visit, DoneStepTutorialRequest request)
    {
        var lessons = visit.Account.tutorialInfors!;
        if (lessons.infor.Find(lesson => lesson.stage == request.stage) is not { } lesson || request.step < 0) return Refusal.Of<DoneStepTutorialResponse>("InvalidRequest");
        if (lesson.stats != TutorialStats.Done && request.step >= lesson.step) lessons.FinishStep(request.stage, request.step);
        return new DoneStepTutorialResponse();
    }
}
