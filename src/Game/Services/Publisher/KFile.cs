namespace WindingKeep.Services;

/// <summary>
/// A small text file in the services' folder, always complete. One that can't be read counts as absent; a write that fails leaves
/// it as it was.
/// </summary>
public sealed class KFile(string folder, string fileName)
{
    const string Ending = ".txt";

    readonly SafeFile file = new(GetFilePath(folder, fileName));

    public static string GetFilePath(string folder, string fileName) =>
        Path.Combine(folder, "data", fileName.EndsWith(Ending, StringComparison.Ordinal) ? fileName : fileName + Ending);

    public string? Load(Func<string, bool>? isWhole = null)
    {
        string? text = null;
        Try(() => text = file.Read(isWhole ?? (static _ => true)));
        return text;
    }

    public void Save(string text) => Try(() => file.Write(text));

    public void Append(string text) => Save(Load() + text);

    public void Delete() => Try(file.Delete);

    static void Try(Action act)
    {
        try
        {
            act();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"What the services know cannot be kept: {failure.Message}");
        }
    }
}
