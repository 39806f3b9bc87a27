namespace WindingKeep.Battle;

/// <summary>Up to three different boosts for the rest of a climb, of which the player chooses one.</summary>
public sealed class BuffOffer : BattleOffer
{
    const int Count = 3;

    readonly List<BuffStat> choices = [];
    BuffStat? chosen;

    public BuffOffer(EventInforInBattle planned) : base(planned)
    {
        var left = ConfigManager.leoThapConfig.buffsPassive.FindAll(static b => b.RandomRate > 0 && Battle.Mode!.CanGetBuff(b.Type));
        while (choices.Count < Count && left.Count > 0)
        {
            var drawn = Draw(left);
            choices.Add(drawn);
            left.Remove(drawn);
        }
    }

    public IReadOnlyList<BuffStat> Choices => choices;

    /// <summary>Others would be drawn the next time.</summary>
    public override EventInforInBattle? Rest => null;

    static BuffStat Draw(List<BuffStat> boosts)
    {
        var draw = Battle.World.Random.Float() * boosts.Sum(static b => b.RandomRate);
        return boosts.Find(b => (draw -= b.RandomRate) < 0) ?? boosts[^1];
    }

    public void Choose(BuffStat boost)
    {
        if (IsClosed || !choices.Contains(boost)) return;
        chosen = boost;
        Close();
    }

    /// <summary>Whoever closes the game before choosing finds the first of them.</summary>
    protected override void OnClose()
    {
        if ((chosen ?? choices.FirstOrDefault()) is { } boost) Battle.Mode?.GetBuff(boost.Type);
    }
}
