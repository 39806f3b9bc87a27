namespace WindingKeep.Battle;

/// <summary>Up to three different boosts for the rest of a tower climb, of which the player chooses one.</summary>
public sealed class BuffOffer : BattleOffer
{
    const int Count = 3;

    readonly List<BuffStat> choices = [];
    BuffStat? chosen;

    public BuffOffer(EventInforInBattle planned) : base(planned)
    {
        var left = ConfigManager.leoThapConfig.buffsPassive.FindAll(static b => b.RandomRate > 0 && Battle.Mode!.CanGetBuff(b.Type));
        foreach (var seen in planned.required?._params ?? [])
            if (left.Find(b => b.Type.ToString() == seen.Tkey) is { } boost) Offer(boost);
        while (choices.Count < Count && left.Count > 0) Offer(Battle.World.Random.Draw(left, static b => b.RandomRate));

        void Offer(BuffStat boost)
        {
            choices.Add(boost);
            left.Remove(boost);
        }
    }

    public IReadOnlyList<BuffStat> Choices => choices;

    /// <summary>Includes the boosts that were drawn, so that the player doesn't get to see others by closing the game.</summary>
    public override EventInforInBattle Rest => new()
    {
        wave = Planned.wave, type = Planned.type, required = new() { _params = choices.ConvertAll(static boost => new AParam<float>(boost.Type.ToString(), 0)) },
    };

    public void Choose(BuffStat boost)
    {
        if (IsClosed || !choices.Contains(boost)) return;
        chosen = boost;
        Close();
    }

    /// <summary>Applies the chosen boost, or the first one when the player hasn't chosen.</summary>
    protected override void OnClose()
    {
        if ((chosen ?? choices.FirstOrDefault()) is { } boost) Battle.Mode?.GetBuff(boost.Type);
    }
}
