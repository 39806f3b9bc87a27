namespace WindingKeep.Account;

public enum TutorialStage { BattleTraining, CardTutorial, ShopTutorial, ItemTutorial }

public enum TutorialStats { Done, Doing }

public class TutorialInfor
{
    public long GID;
    public List<TutorialTypeInfor> infor = [];

    public TutorialInfor() { }

    public TutorialInfor(long gid) => (GID, infor) = (gid, [.. Enum.GetValues<TutorialStage>().Select(s => new TutorialTypeInfor(s))]);

    /// <summary>A stage is done with its last step; only the training in battle has two.</summary>
    public void FinishStep(TutorialStage stage, int step)
    {
        if (infor.Find(t => t.stage == stage) is not { } known) return;
        known.step = step + 1;
        if (step >= (stage == TutorialStage.BattleTraining ? 2 : 1)) known.stats = TutorialStats.Done;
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
