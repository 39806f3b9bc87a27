namespace WindingKeep.Engine;

/// <summary>Shows a world on a canvas of any size: the board, then the interface. Drawing changes nothing in the game.</summary>
public sealed class Renderer(World world) : IDisposable
{
    /// <summary>
    /// A graphic, or the beginning or the end of a group. The beginning knows the index at which drawing goes on when
    /// the group is left out.
    /// </summary>
    readonly record struct Entry(Graphic? Graphic, IDrawGroup? Group, bool Leaves, int Beyond = 0);

    readonly List<Entry> order = [];
    int interfaceVersion = -1, hiddenForLong, buried;

    public Painter Painter { get; } = new();

    /// <summary>Leaves out what large solid images hide. Without this the picture is the same, but takes longer.</summary>
    public bool SparesHidden { get; set; } = true;

    /// <param name="isKept">Whether the canvas still shows the last frame.</param>
    /// <returns>Whether anything beside the portrait canvas has changed.</returns>
    public bool Draw(SKCanvas canvas, int width, int height, bool isKept = false)
    {
        using var scope = world.Enter();
        Painter.Begin(canvas, width, height);
        canvas.Save();
        canvas.ClipRect(Painter.Area);
        DrawWorld();
        canvas.Restore();
        return Painter.Around.Draw(canvas, Painter.Area, width, height, isKept);
    }

    void DrawWorld()
    {
        Painter.Bakery.SetRoom(Painter.Area, hasBoard: world.BoardVisuals.Any);
        if (interfaceVersion != world.InterfaceVersion) FindOrder();
        if (hiddenForLong != world.HiddenForLong) ForgetHidden();
        if (SparesHidden) Painter.Covers.Begin(Painter);
        world.BoardVisuals.Draw(Painter);
        Bury(Painter.Covers.Bottom);
        for (var i = buried; i < order.Count; i++)
        {
            Painter.Covers.Reach(i, Painter);
            Painter.IsVeiled = i < Painter.Covers.Veil;
            var entry = order[i];
            if (entry.Graphic is { Gone: false } graphic) graphic.Draw(Painter);
            else if (entry.Group is not { } group) continue;
            else if (entry.Leaves) group.Leave(Painter);
            else if (!group.Enter(Painter)) i = Pass(i, entry.Beyond) - 1;
        }
    }

    /// <summary>Leaves out everything below a cover as large as the window, and tells the graphics there that they are out of sight.</summary>
    void Bury(int bottom)
    {
        for (var i = buried; i < bottom; i++)
            if (order[i].Graphic is { Gone: false } graphic) graphic.OnOutOfSight();
        buried = bottom;
    }

    /// <summary>Skips a group that can't be seen. Its graphics prepare their images meanwhile, a few in every frame.</summary>
    int Pass(int from, int beyond)
    {
        for (var i = from; i < beyond; i++)
            if (order[i].Graphic is { Gone: false } graphic) graphic.MakeReady(Painter);
        return beyond;
    }

    void ForgetHidden()
    {
        hiddenForLong = world.HiddenForLong;
        Painter.Bakery.Shrink(toBytes: 0);
    }

    void FindOrder()
    {
        interfaceVersion = world.InterfaceVersion;
        buried = 0;
        order.Clear();
        Painter.Covers.Clear();
        var roots = InterfaceRoot.AllInOrder(world);
        for (var i = 0; i < roots.Count; i++) Walk(roots[i].Object, roots[i]);
    }

    void Walk(SceneObject thing, InterfaceRoot root)
    {
        if (!thing.ActiveInHierarchy || thing.Get<InterfaceRoot>() is { } other && !ReferenceEquals(other, root)) return;
        var first = order.Count;
        foreach (var component in thing.Components)
            if (component is IDrawGroup group && component.Enabled)
            {
                Painter.Covers.Enter(group, order.Count);
                order.Add(new Entry(null, group, false));
            }
        var groups = order.Count - first;
        foreach (var component in thing.Components)
            if (component is Graphic { Enabled: true } graphic)
            {
                Painter.Covers.Add(graphic, order.Count);
                order.Add(new Entry(graphic, null, false));
            }
        foreach (var child in thing.Children) Walk(child, root);
        for (var i = first + groups - 1; i >= first; i--)
        {
            Painter.Covers.Leave();
            order.Add(new Entry(null, order[i].Group, true));
            order[i] = order[i] with { Beyond = order.Count };
        }
    }

    public void Dispose() => Painter.Dispose();
}
