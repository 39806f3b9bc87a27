namespace WindingKeep.Units;

/// <summary>Limits the number of effects on one cell of a board.</summary>
public sealed class VFXController : Component
{
    /// <summary>An effect on a cell. Effects are pooled, so it counts only until the pool uses it for something else.</summary>
    readonly record struct Shown(SceneObject? Effect, int Life)
    {
        public bool IsVisible => Effect != null && Effect.Life == Life && Effect.ActiveInHierarchy;
    }

    readonly Dictionary<GridPos, Shown[]> shown = [];

    public int capMaxFXAtBlock { get; private set; } = 5;

    protected override void OnEnable() => capMaxFXAtBlock = ConfigManager.GetCapVFXInBlock();

    /// <summary>Shows an effect. Returns null when the cell is full.</summary>
    public SceneObject? PlayVFX(Template template, float timeToLive, Vector3 worldPos, BattlefieldController board)
    {
        var cell = board.GetGridPosFromWorldPos(worldPos);
        if (!shown.TryGetValue(cell, out var effects)) shown[cell] = effects = ArrayPool<Shown>.Claim(capMaxFXAtBlock);
        var (visible, free) = (0, -1);
        for (var i = effects.Length - 1; i >= 0; i--)
            if (effects[i].IsVisible) visible++;
            else free = i;
        if (visible >= capMaxFXAtBlock) return null;
        var made = SimplePool.SpawnAutoDespawn(template, worldPos, Vector3.Zero, timeToLive);
        if (free >= 0) effects[free] = new Shown(made, made?.Life ?? 0);
        return made;
    }

    protected override void OnStep()
    {
        foreach (var (cell, effects) in shown)
            if (!Array.Exists(effects, static effect => effect.IsVisible)) GiveBack(cell, effects);
    }

    public void Clear()
    {
        foreach (var (cell, effects) in shown) GiveBack(cell, effects);
    }

    void GiveBack(GridPos cell, Shown[]? effects)
    {
        Array.Clear(effects!);
        ArrayPool<Shown>.Release(ref effects);
        shown.Remove(cell);
    }
}
