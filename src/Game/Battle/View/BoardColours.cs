namespace WindingKeep.Battle;

static class BoardColours
{
    public static readonly SKColor Reach = SKColors.White, Refused = new(0xFFFF5A4F);

    /// <summary>The colour of each gate's number and of the path from it.</summary>
    public static readonly SKColor[] Gates = [SKColors.White, new(0xFF7CF4FF), new(0xFFFFEB04)];
}
