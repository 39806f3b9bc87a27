using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>Shows a world on a canvas of any size: the board, then the interface. Drawing changes nothing in the game.</summary>
public sealed class Renderer(World world) : IDisposable
{
    static readonly SKColor Around = new(0xFF15102A);

    readonly record struct Entry(Graphic? Graphic, IDrawGroup? Group, bool Leaves);

    readonly List<Entry> order = [];
    int interfaceVersion = -1;

    public Painter Painter { get; } = new();

    public void Draw(SKCanvas canvas, int width, int height)
    {
        using var scope = world.Enter();
        Painter.Begin(canvas, width, height);
        var area = Painter.Area;
        if (area.Width < width || area.Height < height)
        {
            canvas.Clear(Around);
            canvas.Save();
            canvas.ClipRect(area);
            DrawWorld();
            canvas.Restore();
        }
        else DrawWorld();
    }

    void DrawWorld()
    {
        world.BoardVisuals.Draw(Painter);
        if (interfaceVersion != world.InterfaceVersion) FindOrder();
        foreach (var entry in order)
        {
            if (entry.Graphic is { Gone: false } graphic) graphic.Draw(Painter);
            else if (entry.Group is not { } group) continue;
            else if (entry.Leaves) group.Leave(Painter);
            else group.Enter(Painter);
        }
    }

    void FindOrder()
    {
        interfaceVersion = world.InterfaceVersion;
        order.Clear();
        foreach (var root in InterfaceRoot.AllInOrder(world)) Walk(root.Object, root);
    }

    void Walk(SceneObject thing, InterfaceRoot root)
    {
        if (!thing.ActiveInHierarchy || thing.Get<InterfaceRoot>() is { } other && !ReferenceEquals(other, root)) return;
        var groups = order.Count;
        foreach (var component in thing.Components)
            if (component is IDrawGroup group && component.Enabled) order.Add(new Entry(null, group, false));
        groups = order.Count - groups;
        foreach (var component in thing.Components)
            if (component is Graphic { Enabled: true } graphic) order.Add(new Entry(graphic, null, false));
        foreach (var child in thing.Children) Walk(child, root);
        if (groups == 0) return;
        for (var i = thing.Components.Count - 1; i >= 0; i--)
            if (thing.Components[i] is IDrawGroup { } group && thing.Components[i].Enabled) order.Add(new Entry(null, group, true));
    }

    public void Dispose() => Painter.Dispose();
}
