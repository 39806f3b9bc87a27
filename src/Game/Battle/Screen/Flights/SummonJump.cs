namespace WindingKeep.Battle;

/// <summary>
/// Lets a summoned tower jump from the button into its place in the hand. Until it lands it is only a white shape; then the
/// player sees which tower it is. The battle has the tower in the hand all the time, so nothing waits for this.
/// </summary>
sealed class SummonJump : Component
{
    const float Seconds = 0.22f, Height = 50, FirstSize = 0.5f, Stretched = -0.15f;
    const float LandingSeconds = 0.34f, Squashed = 0.28f, HopSeconds = 0.34f, HopHeight = 40;

    FigureImage tower = null!;
    Vector3 home;

    public static SummonJump Of(FigureImage tower) => tower.Object.Add<SummonJump>(jump => (jump.tower, jump.home) = (tower, tower.Object.LocalPosition));

    /// <summary>Begins the jump at a point of the canvas.</summary>
    public void Begin(Vector2 from, Action landed)
    {
        End();
        var button = tower.Object.Parent!.ToLocal(new Vector3(from, 0));
        (tower.Look, tower.Squash) = (Look.White, Stretched);
        Tween.Share(this, Seconds, t =>
        {
            tower.Object.LocalPosition = Vector3.Lerp(button, home, t) + new Vector3(0, Height * 4 * t * (1 - t), 0);
            tower.Object.LocalScale = new Vector3(FirstSize + (1 - FirstSize) * t);
        }).Ease(Ease.Linear).InRealTime().OnDone(() =>
        {
            End();
            Land();
            landed();
        });
    }

    void Land() => Tween.Share(this, LandingSeconds, t => tower.Squash = Squashed * (1 - t) * MathF.Cos(t * MathF.Tau)).Ease(Ease.Linear).InRealTime();

    /// <summary>Hops, because the tower could merge with another one.</summary>
    public void Hop()
    {
        if (tower.Look == Look.White) return;
        End();
        Tween.Share(this, HopSeconds, t => tower.Object.LocalPosition = home + new Vector3(0, HopHeight * MathF.Sin(t * MathF.PI), 0)).Ease(Ease.Linear).InRealTime().OnDone(Land);
    }

    /// <summary>Ends the motion and puts the tower into its place at once.</summary>
    public void End()
    {
        Tween.StopAll(this);
        (tower.Object.LocalPosition, tower.Object.LocalScale, tower.Look, tower.Squash) = (home, Vector3.One, Look.Normal, 0);
    }
}
