namespace WindingKeep.Account;

public enum TutorialStage { BattleTraining, CardTutorial, ShopTutorial, ItemTutorial }

public enum TutorialStats { Done, Doing }

public class TutorialInfor
{
    public long GID;
    public List<TutorialTypeInfor> infor = [];

    public TutorialInfor() { }

    public TutorialInfor(long gid) => (GID, infor) = (gid, [.. Enum.GetValues<TutorialStage>().Select(s => new TutorialTypeInfor(s))]);

    /// <summary>Finishes a step, and with its last step the stage. The training battle has two steps, the others have one.</summary>
    public void FinishStep(TutorialStage stage, int step)
    {
        if (infor.Find(t => t.stage == stage) is not { } known) return;
        known.step = step + 1;
        if (step >= (stage == TutorialStage.BattleTraining ? 2 : 1)) known.stats = TutorialStats.Done;
    }

    public void FinishAll() => infor.ForEach(static lesson => lesson.stats = TutorialStats.Done);

    /// <summary>
    /// Returns the server's state of the lessons, with whatever the player has learned beyond it: the answer may be late, or the
    /// server may not have heard of it.
    /// </summary>
    public static TutorialInfor? Latest(TutorialInfor? told, TutorialInfor? known)
    {
        if (told is null || known is null || told.GID != known.GID) return told ?? known;
        foreach (var lesson in told.infor)
            if (known.infor.Find(own => own.stage == lesson.stage) is { } own && (own.step > lesson.step || own.stats == TutorialStats.Done))
                (lesson.step, lesson.stats) = (own.step, own.stats);
        return told;
    }
}

public class TutorialTypeInfor
{
    public TutorialStage stage;
    public int step;
    public TutorialStats stats;

    public TutorialTypeInfor() { }

    public TutorialTypeInfor(TutorialStage stage) => (this.stage, step, stats) = (stage, 1, TutorialStats.Doing);
}
