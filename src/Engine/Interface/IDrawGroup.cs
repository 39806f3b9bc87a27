namespace WindingKeep.Engine;

/// <summary>Changes how everything below its object is drawn.</summary>
public interface IDrawGroup
{
    /// <summary>False when nothing below can be seen, which then isn't drawn and not left either.</summary>
    bool Enter(Painter painter);
    void Leave(Painter painter);

    /// <summary>What is left of some pixels that something below hides.</summary>
    SKRectI Narrow(Painter painter, SKRectI hidden);
}
