using System.Text;

namespace Tactorix.Server;

/// <summary>Another server runs on the same data.</summary>
public sealed class FolderInUseException(string folder, Uri? address) : IOException($"Another server uses {folder}")
{
    /// <summary>Where that one listens. Null while it starts or ends.</summary>
    public Uri? Address => address;
}

/// <summary>The folder with the server's data, held by one server at a time. The system lets go of it even when the server is killed.</summary>
internal sealed class DataFolder : IDisposable
{
    private const string Ended = "ended ";

    private readonly FileStream _lock;

    private DataFolder(FileStream held)
    {
        _lock = held;
        LastAddress = Parse(Read(held).Replace(Ended, "", StringComparison.Ordinal)) is { Scheme: "http", IsLoopback: true } address
            ? address.ToString().TrimEnd('/') : null;
    }

    /// <summary>Clients know downloads by their address, so the next server should have the same.</summary>
    public string? LastAddress { get; }

    public static DataFolder Take(string folder)
    {
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, "server.lock");
        try
        {
            return new(new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException)
        {
            using var other = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            throw new FolderInUseException(folder, Parse(Read(other)));
        }
    }

    /// <summary>Tells others where the server listens.</summary>
    public void Open(Uri address) => Write(address.ToString());

    /// <summary>Sends nobody here any more.</summary>
    public void Close() => Write(Ended + Read(_lock));

    public void Dispose() => _lock.Dispose();

    private static Uri? Parse(string text) => Uri.TryCreate(text, UriKind.Absolute, out var address) ? address : null;

    private static string Read(FileStream file)
    {
        file.Position = 0;
        var bytes = new byte[Math.Min(file.Length, 300)];
        return Encoding.UTF8.GetString(bytes, 0, file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false));
    }

    private void Write(string text)
    {
        _lock.SetLength(0);
        _lock.Write(Encoding.UTF8.GetBytes(text));
        _lock.Flush();
    }
}
