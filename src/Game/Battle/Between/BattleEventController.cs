namespace WindingKeep.Battle;

/// <summary>What happens between the waves of this battle.</summary>
public sealed partial class BattleEventController : Single<BattleEventController>
{
    public List<EventInforInBattle> events { get; } = [];

    public void SetupEvents(List<EventInforInBattle>? planned)
    {
        events.Clear();
        events.AddRange(planned ?? []);
    }
}
