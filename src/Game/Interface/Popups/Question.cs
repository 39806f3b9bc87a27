namespace Tarvik.GUI;

/// <summary>A dialog with a yes and a no. It is gone before the chosen action runs, which may open the next one.</summary>
public abstract class Question<T> : Popup<T> where T : Question<T>, new()
{
    protected Action? yesAction { get; set; }
    protected Action? noAction { get; set; }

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
