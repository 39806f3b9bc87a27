/*
 * Blocks towers by setting IsMagnetic on those in range and remembers them in a list, so that it
 * can clear the flag again. Each step first updates the range, then lets go of towers that are
 * gone or too far away, then marks those that are near. Release empties the list when the enemy
 * dies or leaves.
 */
namespace WindingKeep.Units;

/// <summary>Keeps towers near it from attacking.</summary>
public sealed class Razor : Magnet
{
    internal static Template[] Templates => [EnemyTemplates.Boss<Razor>(more: EnemyTemplates.Reach(VisualBot.Aura, BotAttributeType.magneticRange, new SKColor(0xFFEE4B4B)))];

    readonly List<Life<TowerController>> held = [];

    public bool Holds(TowerController tower) => held.Contains(tower);

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        CauseMagnetic();
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!IsDie && currentHP > 0) CauseMagnetic();
    }

    /// <summary>Runs in each step, because towers come and go too, and another Razor may have released some of them.</summary>
    void CauseMagnetic()
    {
        LookAround();
        // Runs backwards because LetGo removes the entry; forwards, the one that moves into its
        // place would be skipped.
        for (var i = held.Count - 1; i >= 0; i--)
            if (held[i].Value is not { } tower || !IsNear(tower)) LetGo(i);
        foreach (var tower in battlefield._listTowerController._lisTowerController)
        {
            if (!IsNear(tower)) continue;
            tower.IsMagnetic = true;
            // Spark and sound come only with a new catch, while the flag above is set again in
            // each step.
            if (!Holds(tower)) Catch(tower);
        }
    }

    void Catch(TowerController tower)
    {
        held.Add(tower);
        EnemyEffects.Show(EnemyEffects.Spark, tower.Position);
        PlaySound();
    }

    void LetGo(int place)
    {
        // A tower that no longer exists has no flag to clear, but its entry must still go.
        if (held[place].Value is { } tower) tower.IsMagnetic = false;
        held.RemoveAt(place);
    }

    protected override void Release()
    {
        for (var i = held.Count - 1; i >= 0; i--) LetGo(i);
    }
}
