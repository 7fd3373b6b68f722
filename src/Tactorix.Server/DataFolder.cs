using System.Text;

namespace Tactorix.Server;

/// <summary>Another server runs on the same data.</summary>
public sealed class FolderInUseException(string folder, Uri? address) : IOException($"Another server uses {folder}")
{
    /// <summary>Where that one listens, if it does already.</summary>
    public Uri? Address => address;
}

/// <summary>The folder with the server's data, held by one server at a time. The system lets go of it even when the server is killed.</summary>
internal sealed class DataFolder : IDisposable
{
    private readonly FileStream _lock;

    private DataFolder(FileStream held)
    {
        _lock = held;
        LastAddress = Read(held) is { Scheme: "http", IsLoopback: true } address ? address.ToString().TrimEnd('/') : null;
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
            throw new FolderInUseException(folder, Read(other));
        }
    }

    public void Note(Uri address)
    {
        _lock.SetLength(0);
        _lock.Write(Encoding.UTF8.GetBytes(address.ToString()));
        _lock.Flush();
    }

    public void Dispose() => _lock.Dispose();

    private static Uri? Read(FileStream file)
    {
        var bytes = new byte[Math.Min(file.Length, 300)];
        file.ReadExactly(bytes);
        return Uri.TryCreate(Encoding.UTF8.GetString(bytes), UriKind.Absolute, out var address) ? address : null;
    }
}
