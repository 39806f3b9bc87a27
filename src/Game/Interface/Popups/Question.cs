namespace Tarvik.GUI;

/// <summary>
/// Base of dialogs with a text, a yes and a no. The panel is as high as the text needs. The dialog closes before the chosen
/// action runs, because that may open the next one.
/// </summary>
public abstract class Question<T> : Popup<T> where T : Question<T>, new()
{
    const float LeastContent = 200, MostContent = 1100, TextMargin = 12, LineMargin = 28, PanelWidth = 744;

    Label lblContent = null!;

    public PopupPanel Panel { get; private set; } = null!;

    protected Action? yesAction { get; set; }
    protected Action? noAction { get; set; }

    protected string Content
    {
        set
        {
            lblContent.Text = value;
            var height = Math.Clamp(lblContent.PreferredHeight + 2 * LineMargin, LeastContent, MostContent);
            Panel.ContentHeight = height;
            lblContent.Rect.Place(TextMargin, 0, lblContent.Rect.Width, height);
        }
    }

    /// <summary>Adds the panel with its text. <paramref name="behind"/> adds what stands behind the text.</summary>
    protected PopupPanel AddQuestion(string title = "", string ribbon = Tint.Blue, Action<PopupPanel>? behind = null)
    {
        Panel = this.AddPanel(title, LeastContent, ribbon: ribbon, hasClose: false);
        behind?.Invoke(Panel);
        lblContent = Panel.Content.AddText("", TextMargin, 0, PanelWidth - 2 * TextMargin, LeastContent, Letters.Dark(42, TextAlign.Centre), wraps: true);
        return Panel;
    }

    public static void Dismiss(T? dialog)
    {
        if (dialog != null) dialog!.OnCloseBtnClick(false);
    }

    public void OnYesClick()
    {
        OnCloseBtnClick(false);
        yesAction?.Invoke();
    }

    public void OnNoClick()
    {
        OnCloseBtnClick(false);
        noAction?.Invoke();
    }
}
