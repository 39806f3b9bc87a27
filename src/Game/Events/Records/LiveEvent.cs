namespace WindingKeep.Events;

/// <summary>The base of everything that comes and goes by the calendar.</summary>
public abstract class LiveEvent
{
    /// <summary>The event's name and the number of its round, as in "Gardens_3".</summary>
    public string ID = "";
    public DateTime STime;
    /// <summary>Until then tasks can be done and purchases count.</summary>
    public DateTime ETime;

    protected LiveEvent() { }

    protected LiveEvent(LiveEvent design) => (ID, STime, ETime) = (design.ID, design.STime, design.ETime);

    /// <summary>Until then the player can exchange or claim what was earned. By default the end of the event.</summary>
    public virtual DateTime GetTimeEndDoiThuong() => ETime;

    public bool IsRunning(DateTime now) => STime <= now && now < ETime;

    public bool IsOpen(DateTime now) => STime <= now && now < GetTimeEndDoiThuong();
}
