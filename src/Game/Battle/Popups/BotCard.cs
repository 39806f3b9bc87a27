namespace WindingKeep.Battle;

/// <summary>A card with an enemy that moves as it does in battle.</summary>
public sealed class BotCard : Component
{
    const float UsualUnits = 171, GroundShare = 0.2f, Border = 14, HeadRoom = 0.07f;

    FigureImage figure = null!;
    Label? txtName;

    /// <summary>Shows an enemy by its code name. The card stays empty when there is no picture of it.</summary>
    public void ShowNewBot(string codeName)
    {
        figure.SetPicture(ConfigManager.GetBotSkeleton(codeName) ?? "");
        figure.Scale = figure.Picture is { } picture ? FitInto(picture) : 1;
        if (txtName is not null) txtName.Text = Localization.Get(codeName + "_NAME");
    }

    /// <summary>Returns the scale at which the enemy fits the card. Small enemies stay smaller than large ones, which fill it.</summary>
    float FitInto(Picture picture)
    {
        var (width, height) = (Object.Rect!.Width, Object.Rect.Height);
        return MathF.Min(height / UsualUnits, MathF.Min(height * (1 - GroundShare - HeadRoom) / -picture.Box.Top, width / picture.Box.Width));
    }

    internal void Build(string colour, bool hasName)
    {
        var (width, height) = (Object.Rect!.Width, Object.Rect.Height);
        Object.AddFilledFrame("slot", colour);
        var window = Object.AddFilled("Window", Border, Border, Border, Border);
        window.Add<Mask>();
        window.AddRays(0, 0, width - 2 * Border, height - 2 * Border, 0, 1.2f, 0.5f).Opacity = 0.5f;
        var stand = Pieces.Begin(Object, "Figure", width / 2 - 50, height * (1 - GroundShare) - 50, 100, 100);
        figure = stand.Add<FigureImage>();
        stand.Ready();
        if (hasName) txtName = Object.AddPlate("", width / 2 - 210, height - 46, 420, 76);
    }
}

public static class BotCards
{
    /// <summary>Adds a card. With a name, half of its plate hangs over the lower edge.</summary>
    public static BotCard AddBotCard(this SceneObject parent, float left, float top, float width, float height, bool hasName = false, string colour = Tint.Epic)
    {
        var made = Pieces.Begin(parent, "BotCard", left, top, width, height);
        var card = made.Add<BotCard>();
        card.Build(colour, hasName);
        made.Ready();
        return card;
    }
}
