namespace WindingKeep.Interface.Kit;

/// <summary>One of a few large cards, of which the player takes one.</summary>
public sealed class ChoiceCard : RisingCard
{
    const float Side = 28;

    Image icon = null!;
    Label text = null!;

    public void Show(string picture, string words)
    {
        icon.SetPicture(picture);
        text.Text = words;
    }

    internal void Build(Action chosen)
    {
        var (width, height) = (Object.Rect!.Width, Object.Rect.Height);
        Build(1.3f, chosen);
        icon = Face.AddImage("", width / 2 - 130, 60, 260, 260);
        text = Face.AddText("", Side, 340, width - 2 * Side, height - 370, Letters.Bright(38), wraps: true);
    }
}

public static class Choices
{
    const float Width = 328, Height = 560, Top = 680, Step = 344;

    /// <summary>
    /// Fills a popup with the dark ground, rays, a ribbon and some cards. <paramref name="chosen"/> receives the index of the
    /// pressed card.
    /// </summary>
    public static ChoiceCard[] AddChoices(this PopupBase popup, string title, int count, Action<int> chosen, float height = Height)
    {
        popup.Object.Add<ReadingOrder>();
        popup.AddGround(closes: false);
        popup.Object.AddLight(960).Opacity = 0.8f;
        popup.Object.AddRibbon(title, 540, 500, 860, Tint.Purple, 1.4f, 72);
        var cards = new ChoiceCard[count];
        for (var i = 0; i < count; i++)
        {
            var number = i;
            cards[i] = popup.Object.AddChoice((Canvas.Width - (count - 1) * Step - Width) / 2 + i * Step, Top, Width, height, () => chosen(number));
        }
        return cards;
    }

    public static ChoiceCard AddChoice(this SceneObject parent, float left, float top, float width, float height, Action chosen)
    {
        var made = Pieces.Begin(parent, "Choice", left, top, width, height);
        var card = made.Add<ChoiceCard>();
        card.Build(chosen);
        made.Ready();
        return card;
    }
}
