namespace WindingKeep.Services;

/// <summary>Downloads a file. Invoke only starts it; the destination appears once the file is complete.</summary>
public sealed class FileGetRequest(HttpClient http, string url, string destination) : StartAction
{
    volatile int progress;

    /// <summary>In percent. Stays at 0 until the end when the server doesn't say how long the file is.</summary>
    public int Progress => progress;

    public override void Invoke() => _ = Download();

    async Task Download()
    {
        var part = destination + ".part";
        try
        {
            using var answer = await http.GetAsync(url, HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
            answer.EnsureSuccessStatusCode();
            await using (var file = File.Create(part))
            {
                await using var body = await answer.Content.ReadAsStreamAsync().ConfigureAwait(false);
                var piece = new byte[81_920];
                for (int read; (read = await body.ReadAsync(piece).ConfigureAwait(false)) > 0;)
                {
                    await file.WriteAsync(piece.AsMemory(0, read)).ConfigureAwait(false);
                    if (answer.Content.Headers.ContentLength is > 0 and var length) progress = (int)(file.Length * 100 / length);
                }
            }
            File.Move(part, destination, overwrite: true);
            progress = 100;
            End();
        }
        catch (Exception failure)
        {
            // Deleting throws when the folder doesn't exist, and would hide the real failure.
            if (File.Exists(part)) File.Delete(part);
            Fail(failure);
        }
    }
}
