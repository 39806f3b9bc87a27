namespace WindingKeep.Engine;

/// <summary>The top of a tree of interface objects. Those with a higher order cover the others and are asked first for the pointer.</summary>
public sealed class InterfaceRoot : Component
{
    int order;

    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            World.TreeVersion++;
        }
    }

    protected override void OnWake()
    {
        if (Object.Rect is null) Object.Add<Rect>();
        Object.Rect!.Fill();
    }
}
