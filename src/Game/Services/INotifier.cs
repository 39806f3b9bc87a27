namespace WindingKeep.Services;

/// <summary>Tells the player something outside the game's window.</summary>
public interface INotifier
{
    void Show(string title, string text);

    /// <summary>The same at a moment when the game may no longer run. Of each number there is one.</summary>
    void ShowAt(DateTime moment, int id, string title, string text) { }

    void Cancel(IReadOnlyCollection<int> ids) { }
}
