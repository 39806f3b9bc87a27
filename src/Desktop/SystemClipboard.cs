namespace WindingKeep.Desktop;

/// <summary>The system's clipboard, which all programs share.</summary>
sealed class SystemClipboard : Clipboard
{
    public override string Text
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }
}
