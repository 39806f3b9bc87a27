namespace WindingKeep.Engine;

/// <summary>What stands below follows the script: where one reads from the right, it is the mirror image.</summary>
public sealed class ReadingOrder : Component
{
    /// <summary>Off for what stays as it is inside something that turns.</summary>
    public bool Follows { get; set; } = true;

    /// <summary>Shown only where one reads from the right.</summary>
    public SceneObject[] RtlObjToogle { get; set; } = [];

    protected override void OnStart()
    {
        if (!IsMirrored(Object)) return;
        foreach (var thing in RtlObjToogle)
            if (thing != null) thing.SetActive(true);
    }

    public static bool IsMirrored(SceneObject thing) =>
        Label.Reading.In(thing.World).RightToLeft && thing.GetInParent<ReadingOrder>() is { Follows: true };
}
