namespace WindingKeep.Units;

/// <summary>Plain strength: its shell flashes when it is hit, and holds nothing back.</summary>
public sealed class Tidehunter : BotController
{
    const float FlashSeconds = 0.1f, BetweenFlashes = 0.5f;

    double nextFlash;

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        base.Hurt(damage, towerCause, isNormal, true);
        if (mesh is not { } figure || figure.Look != StateLook || World.Time.GameTime < nextFlash) return;
        nextFlash = World.Time.GameTime + BetweenFlashes;
        figure.Look = Look.White;
        Delay.Game(Object, FlashSeconds, this, static b => b.mesh!.Look = b.StateLook);
    }
}
