namespace WindingKeep.Interface.Kit;

/// <summary>Turns for as long as somebody waits.</summary>
public sealed class Spinner : Component
{
    const float DegreesPerSecond = 240;

    protected override void OnUpdate() => Object.LocalRotation = new Vector3(0, 0, -(float)(World.Time.RealTime * DegreesPerSecond % 360));
}
