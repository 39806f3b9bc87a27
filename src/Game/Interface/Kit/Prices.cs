namespace WindingKeep.Interface.Kit;

public static class Prices
{
    /// <summary>An icon and a number, as one text.</summary>
    public static string Write(string icon, string amount) => ConfigManager.GetIconTMP_Sprite(icon) + amount;

    /// <summary>What something costs. Too little money turns the number red; the button stays and says what is missing.</summary>
    public static void ShowPrice(this KitButton button, string icon, long amount, bool isEnough = true, string colour = Tint.Yellow)
    {
        button.Text = Write(icon, amount.ToString());
        button.Colour = isEnough ? colour : Tint.Blue;
        button.TextColour = isEnough ? SKColors.White : Ink.Missing;
    }
}
