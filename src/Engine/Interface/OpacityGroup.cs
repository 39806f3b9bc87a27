namespace WindingKeep.Engine;

/// <summary>Fades a whole subtree.</summary>
public sealed class OpacityGroup : Component, IDrawGroup
{
    float before;

    public float Opacity { get; set; } = 1;

    /// <summary>Whether anything in the subtree can be pressed.</summary>
    public bool Interactable { get; set; } = true;

    public bool Enter(Painter painter)
    {
        before = painter.Opacity;
        painter.Opacity = before * Opacity;
        return true;
    }

    public void Leave(Painter painter) => painter.Opacity = before;

    SKRectI IDrawGroup.Narrow(Painter painter, SKRectI hidden) => Opacity < 1 ? SKRectI.Empty : hidden;
}
