namespace WindingKeep.Interface.Kit;

/// <summary>Keeps turning, to show that something is being waited for.</summary>
public sealed class Spinner : Component
{
    const float DegreesPerSecond = 240;

    protected override void OnUpdate() => Object.LocalRotation = new Vector3(0, 0, -(float)(World.Time.RealTime * DegreesPerSecond % 360));
}
