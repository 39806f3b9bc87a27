namespace WindingKeep.Battle;

/// <summary>An enemy in a list: its picture, its name, what it does, and how many lives a boss takes.</summary>
public sealed class ShowBotItem : Component
{
    const float CardWidth = 230, Margin = 14, TitleHeight = 60, TextLeft = CardWidth + 3 * Margin, TextTop = 2 * Margin + TitleHeight, LivesHeight = 52, Lip = 8;

    BotCard botCard = null!;
    Label title = null!, description = null!, lives = null!;
    float mostText;

    /// <summary>Distance of the name from the top of the row.</summary>
    public float Top { get; private set; }

    internal static SceneObject Create(SceneObject list, float width, float height)
    {
        var row = list.AddRow(0, 0, width, height);
        var item = row.Add<ShowBotItem>();
        var textWidth = width - TextLeft - 2 * Margin;
        item.botCard = row.AddBotCard(Margin, Margin, CardWidth, height - 2 * Margin - 6);
        item.title = row.AddText("", TextLeft, 2 * Margin, textWidth, TitleHeight, Letters.Strong(44));
        item.mostText = height - TextTop - LivesHeight - 2 * Margin;
        item.description = row.AddText("", TextLeft, TextTop, textWidth, item.mostText, Letters.Soft(36), wraps: true);
        item.lives = row.AddText(BossWarning, TextLeft, 0, textWidth, LivesHeight, Letters.Dark(36) with { Colour = Ink.Loss });
        return row;
    }

    public static string BossWarning => Localization.Format("BossTakesLives", BotController.BossLives);

    public void SetItem(string codeName)
    {
        botCard.ShowNewBot(codeName);
        title.Text = Localization.Get(codeName + "_NAME");
        description.Text = Localization.Get(codeName + "_DES");
        var isBoss = ConfigManager.botConfigs.IsBoss(codeName);
        var (width, height) = (description.Rect.Width, MathF.Min(mostText, description.PreferredHeight));
        // Short texts are close together, in the middle of the row.
        var top = MathF.Max(Margin, (Object.Rect!.Height - Lip - TitleHeight - height - (isBoss ? LivesHeight : 0)) / 2);
        Top = top;
        title.Object.PutAt(TextLeft, top, width, TitleHeight);
        description.Object.PutAt(TextLeft, top + TitleHeight, width, height);
        lives.Object.PutAt(TextLeft, top + TitleHeight + height, width, LivesHeight);
        lives.Object.SetActive(isBoss);
    }
}
