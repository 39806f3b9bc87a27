namespace WindingKeep.Services;

/// <summary>Shows notifications outside the game's window.</summary>
public interface INotifier
{
    void Show(string title, string text);

    /// <summary>Shows a notification at a moment when the game may no longer run. Replaces an earlier one with the same id.</summary>
    void ShowAt(DateTime moment, int id, string title, string text) { }

    void Cancel(IReadOnlyCollection<int> ids) { }
}
