namespace Tarvik.UI;

/// <summary>Other things are shown as long as this one is, or as long as it is not.</summary>
public sealed class ObjectStateSync : Component
{
    public SceneObject[] targets { get; set; } = [];
    public bool OppositeState { get; set; }

    protected override void OnEnable() => Show(targets, !OppositeState);

    protected override void OnDisable() => Show(targets, OppositeState);

    internal static void Show(SceneObject[] targets, bool shown)
    {
        foreach (var target in targets)
            if (target != null) target.SetActive(shown);
    }
}

/// <summary>Other things come, or go, with this one and then stay so.</summary>
public sealed class ObjectStateSyncEnableOnly : Component
{
    public SceneObject[] targets { get; set; } = [];
    public bool OppositeState { get; set; }

    protected override void OnEnable() => ObjectStateSync.Show(targets, !OppositeState);
}

/// <summary>Goes with the next press, wherever that is.</summary>
public sealed class AutoHideObj : Component
{
    protected override void OnUpdate()
    {
        if (World.Input.Pressed) Object.SetActive(false);
    }
}
