namespace WindingKeep.Services;

/// <summary>Tells the player something outside the game's window.</summary>
public interface INotifier
{
    void Show(string title, string text);
}
