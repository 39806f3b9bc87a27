namespace WindingKeep.Engine;

/// <summary>The kind of an object, by which picking and ray casts choose what they find.</summary>
public enum ObjectLayer { Default, UI, Hover, Shield, Bot, Tower, Bullet }

[Flags]
public enum LayerMask { None = 0, Default = 1, UI = 2, Hover = 4, Shield = 8, Bot = 16, Tower = 32, Bullet = 64, All = -1 }

public static class Layers
{
    public static LayerMask Mask(this ObjectLayer layer) => (LayerMask)(1 << (int)layer);

    public static bool Has(this LayerMask mask, ObjectLayer layer) => (mask & layer.Mask()) != 0;
}
