namespace WindingKeep.Units;

/// <summary>Shows an enemy's health as a number in its bar. Only enemies on the player's own board have it.</summary>
public sealed class BloodShow : BoardVisual
{
    const float Lift = 0.24f;

    static readonly TextStyle usual = new() { Size = 23 }, large = new() { Size = 30 };

    readonly char[] text = new char[ConfigManager.LongestNumber];
    BotController bot = null!;
    Digits? digits;
    int length;
    float lastHP = -1;

    public BloodShow() => Sorting = SortingLayer.Effects;

    public bool IsLarge { get; set; }

    /// <summary>Distance from the enemy's place, in cells down the screen.</summary>
    public float Ground { get; set; }

    protected override void OnWake() => bot = Get<BotController>()!;

    public override void Draw(Painter painter)
    {
        if (bot.IsDie || bot.currentHP <= 0) return;
        if (bot.currentHP != lastHP) UpdateBlood(bot.currentHP);
        if (NeedsImages(painter, PixelsPerUnit(painter))) digits = painter.Bakery.Digits(IsLarge ? large : usual, Made, World.Resources.Pictures);
        if (!bot.IsInCrowd(digits!.Growth)) digits.Draw(painter, text.AsSpan(0, length), PlaceOnCanvas(Ground + bot.Stoop - LiftOf(digits)));
    }

    /// <summary>Returns how many cells to raise the number. In a small window it is too large for the bar, and stands on it.</summary>
    internal static float LiftOf(Digits digits) => (digits.Growth - 1) * Lift;

    public void UpdateBlood(float currHP) => (lastHP, length) = (currHP, ConfigManager.WriteDMGNumber(currHP, text));
}
