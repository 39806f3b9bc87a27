namespace WindingKeep.Battle;

static class BoardColours
{
    public static readonly SKColor Reach = SKColors.White, Refused = new(0xFFFF5A4F);

    /// <summary>The way from each gate, and the gate's number.</summary>
    public static readonly SKColor[] Gates = [SKColors.White, new(0xFF7CF4FF), new(0xFFFFEB04)];
}
