namespace WindingKeep.Battle;

/// <summary>Makes a figure hop for joy, again and again.</summary>
public sealed class Hops : Component
{
    const float Height = 46;
    const double Seconds = 0.62;

    Vector3 ground;
    double begun;

    /// <summary>Seconds until the first jump.</summary>
    public float Wait { get; set; }

    protected override void OnEnable()
    {
        ground = Object.LocalPosition;
        begun = World.Time.RealTime + Wait;
    }

    protected override void OnUpdate()
    {
        var passed = World.Time.RealTime - begun;
        if (passed < 0) return;
        var turn = (float)(passed % Seconds / Seconds);
        Object.LocalPosition = ground + new Vector3(0, Height * 4 * turn * (1 - turn), 0);
    }
}
