namespace WindingKeep.Units;

/// <summary>The effects on a board.</summary>
public sealed class VFXController : Component
{
    public void Clear() { }
}
