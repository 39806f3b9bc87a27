namespace WindingKeep.Events;

/// <summary>What all that comes and goes by the calendar has in common.</summary>
public abstract class LiveEvent
{
    /// <summary>Its name and the number of the round.</summary>
    public string ID = "";
    public DateTime STime;
    /// <summary>Until then tasks can be done, and purchases count.</summary>
    public DateTime ETime;

    protected LiveEvent() { }

    protected LiveEvent(LiveEvent design) => (ID, STime, ETime) = (design.ID, design.STime, design.ETime);

    /// <summary>What was earned can be exchanged for a while longer.</summary>
    public virtual DateTime GetTimeEndDoiThuong() => ETime;

    public bool IsRunning(DateTime now) => STime <= now && now < ETime;

    public bool IsOpen(DateTime now) => STime <= now && now < GetTimeEndDoiThuong();
}
