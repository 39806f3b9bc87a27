using System.Security.Cryptography;
using System.Text;

namespace WindingKeep.Updates;

/// <summary>Downloads tables, and keeps the latest ones for the next start. Runs outside the game's thread.</summary>
sealed class TablesStore(string? folder)
{
    static readonly TimeSpan longestDownload = TimeSpan.FromSeconds(30);

    /// <exception cref="InvalidDataException">The download is damaged.</exception>
    /// <exception cref="HttpRequestException">Nothing came, or more than is allowed.</exception>
    /// <exception cref="OperationCanceledException">It took too long.</exception>
    public async Task<ConfigBundle> DownloadAndCache(TablesFile file)
    {
        if (Kept(file) is { } known) return known;
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = !file.Address.IsLoopback, UseCookies = false })
        {
            Timeout = longestDownload, MaxResponseContentBufferSize = ConfigBundle.MostBytes,
        };
        var zip = await http.GetByteArrayAsync(file.Address).ConfigureAwait(false);
        var fetched = ConfigBundle.Read(zip, file.Checksum);
        Keep(file, zip);
        return fetched;
    }

    ConfigBundle? Kept(TablesFile file)
    {
        try
        {
            return PathOf(file) is { } path && File.Exists(path) && new FileInfo(path).Length <= ConfigBundle.MostBytes
                ? ConfigBundle.Read(File.ReadAllBytes(path), file.Checksum) : null;
        }
        // Returning null has them downloaded again.
        catch (Exception damaged) when (damaged is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>A failure, for example on a full disk, is only logged: the next start downloads the tables again.</summary>
    void Keep(TablesFile file, byte[] zip)
    {
        if (PathOf(file) is not { } path) return;
        try
        {
            UserFolder.Create(folder!);
            var next = path + ".next";
            File.WriteAllBytes(next, zip);
            File.Move(next, path, overwrite: true);
            foreach (var old in Directory.GetFiles(folder!).Where(f => f != path)) File.Delete(old);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The new tables cannot be kept: {failure.Message}");
        }
    }

    /// <summary>Returns a path whose name is a hash, so that no name from a server reaches the file system. Null without a folder.</summary>
    string? PathOf(TablesFile file) =>
        folder is null ? null : Path.Combine(folder, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{file.Address} {file.Version} {file.Checksum}"))));
}
