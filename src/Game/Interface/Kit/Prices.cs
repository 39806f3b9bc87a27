namespace WindingKeep.Interface.Kit;

public static class Prices
{
    /// <summary>Returns an icon and an amount as one text.</summary>
    public static string Write(string icon, string amount) => ConfigManager.GetIconTMP_Sprite(icon) + amount;

    /// <summary>
    /// Shows what something costs. If the player has too little, the number is red, and the button can still be pressed to
    /// say what is missing.
    /// </summary>
    public static void ShowPrice(this KitButton button, string icon, long amount, bool isEnough = true, string colour = Tint.Yellow)
    {
        button.Text = Write(icon, amount.ToString());
        button.Colour = isEnough ? colour : Tint.Blue;
        button.TextColour = isEnough ? SKColors.White : Ink.Missing;
    }
}
