namespace Tarvik.UI;

/// <summary>Shows other objects while this one is active. With <see cref="OppositeState"/> it hides them instead.</summary>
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

/// <summary>Shows or hides other objects when this one becomes active. They stay that way afterwards.</summary>
public sealed class ObjectStateSyncEnableOnly : Component
{
    public SceneObject[] targets { get; set; } = [];
    public bool OppositeState { get; set; }

    protected override void OnEnable() => ObjectStateSync.Show(targets, !OppositeState);
}

/// <summary>Hides its object at the next press, wherever that is.</summary>
public sealed class AutoHideObj : Component
{
    protected override void OnUpdate()
    {
        if (World.Input.Pressed) Object.SetActive(false);
    }
}
