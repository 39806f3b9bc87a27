namespace WindingKeep.Engine;

/// <summary>
/// Marks an object whose content is mirrored when the language is read from the right. Whatever places or draws that content
/// asks <see cref="IsMirrored"/>.
/// </summary>
public sealed class ReadingOrder : Component
{
    /// <summary>False for something that isn't mirrored inside something that is.</summary>
    public bool Follows { get; set; } = true;

    /// <summary>Objects that are shown only when the language is read from the right.</summary>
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
