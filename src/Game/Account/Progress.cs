namespace WindingKeep.Account;

/// <summary>A player's progress in one chapter.</summary>
public class ChapterData : IComparable<ChapterData>
{
    public string? ID;
    public long GID;
    public int chapterID;
    public int numPlays;
    public int failCount;
    public int highestWave;
    /// <summary>The normal mode, then each hard level.</summary>
    public HardModeData[] hardModeDatas = [];

    public bool IsTaken(int chest, int level = 0) => hardModeDatas.ElementAtOrDefault(level)?.isTake.ElementAtOrDefault(chest) ?? false;

    public int CompareTo(ChapterData? other) => other is null ? 1 : chapterID.CompareTo(other.chapterID);
}

public class HardModeData
{
    /// <summary>Counted from 0; -1 when none was survived.</summary>
    public int highestWave;
    public List<bool> isTake = [];
}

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

public class NhiemVuData
{
    public string? ID;
    public long GID;
    public string Codename = "";
    public int Luot;
    public bool GetReward;
    public string? LastDayFinish;
}

public class BotMetData
{
    public string? ID;
    public long GID;
    public string codeName = "";
}

public class LoginAchievementRewardData
{
    public string? ID { get; set; }
    public long GID;
    public int requireWave;
    public string? claimDate;
}

public class LoginRewardData
{
    public int dayTakeReward;
    public string? LastDayTakeReward;
}

/// <summary>Experience that each account level asks for.</summary>
public class UserConfig
{
    public List<long> requireExpLevels = [];
}
