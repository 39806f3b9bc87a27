namespace WindingKeep.Battle;

/// <summary>An enemy in a list: how it looks, its name, and what it does.</summary>
public sealed class ShowBotItem : Component
{
    const float CardWidth = 230, Margin = 14, TitleHeight = 60, TextLeft = CardWidth + 3 * Margin, TextTop = 2 * Margin + TitleHeight;

    BotCard botCard = null!;
    Label title = null!, description = null!;
    float mostText;

    internal static SceneObject Create(SceneObject list, float width, float height)
    {
        var row = list.AddRow(0, 0, width, height);
        var item = row.Add<ShowBotItem>();
        var textWidth = width - TextLeft - 2 * Margin;
        item.botCard = row.AddBotCard(Margin, Margin, CardWidth, height - 2 * Margin - 6);
        item.title = row.AddText("", TextLeft, 2 * Margin, textWidth, TitleHeight, Letters.Strong(44));
        item.mostText = height - TitleHeight - 5 * Margin;
        item.description = row.AddText("", TextLeft, TextTop, textWidth, item.mostText, Letters.Soft(36), wraps: true);
        return row;
    }

    public void SetItem(string codeName)
    {
        botCard.ShowNewBot(codeName);
        title.Text = Localization.Get(codeName + "_NAME");
        description.Text = Localization.Get(codeName + "_DES");
        // A short text stands right below the name.
        description.Object.PutAt(TextLeft, TextTop, description.Rect.Width, MathF.Min(mostText, description.PreferredHeight));
    }
}
