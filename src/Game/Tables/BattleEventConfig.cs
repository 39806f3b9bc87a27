/*
 * Describes the events of a battle as plain data in two halves. BattleEventConfig ties waves to
 * events, each given by a type and a tier, while EventInforConfig holds what a type offers. The
 * type links the two halves.
 */
namespace WindingKeep.Tables;

/// <summary>After which waves an event comes, and which events can come.</summary>
public class BattleEventConfig
{
    public List<EventWaveInfor> waveEvents = [];
    public List<EventWaveInfor> waveEventsLeoThap = [];
    public List<EventWaveInfor> waveEventsForChap1 = [];
    public EventWaveInfor[] waveEventsForPvP = [];
}

public class EventWaveInfor
{
    public int wave;
    public bool isShowAds;
    public List<EventConfig> events = [];
}

public class EventConfig
{
    public EventTypeNum type;
    /// <summary>Counts from 1.</summary>
    public int tier;
}

/// <summary>What each kind of event offers.</summary>
public class EventInforConfig
{
    public List<EventInfo> events = [];
    public List<BossChallenge> requires = [];
    public EventTypeInfor adsItem = new();
}

public class EventInfo
{
    /// <summary>
    /// Serves as the key of a lookup; if two entries share a type, a search with Find returns the
    /// first.
    /// </summary>
    public EventTypeNum type;
    public string codeName = "";
    public string description = "";
    public bool hasRequired;
    /// <summary>
    /// One entry per tier. List positions start at 0, whereas EventConfig.tier counts from 1.
    /// </summary>
    public List<EventTypeInfor> eventRewards = [];
}

public class EventTypeInfor
{
    public int totalItems;
    public List<ItemRate> itemGroups = [];

    public class ItemRate
    {
        public List<ItemType> itemTypes = [];
        public float rate;
    }
}

public class BossChallenge
{
    public EventTypeNum type;
    public List<Params> stats = [];
}

public class Params
{
    public List<ParamsForEachChapter<float>> options = [];
}
