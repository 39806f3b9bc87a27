namespace WindingKeep.Engine;

/// <summary>Changes how everything below its object in the tree is drawn.</summary>
public interface IDrawGroup
{
    /// <summary>
    /// Begins the group. Returns false when nothing in it can be seen: then neither its content is drawn nor <see
    /// cref="Leave"/> called.
    /// </summary>
    bool Enter(Painter painter);
    void Leave(Painter painter);

    /// <summary>
    /// Takes the pixels that something in the group hides, and returns those still hidden after the group has
    /// cut it off or faded it.
    /// </summary>
    SKRectI Narrow(Painter painter, SKRectI hidden);
}
