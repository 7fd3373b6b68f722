using Tactorix.Server.Storage;

namespace Tactorix.Server;

/// <summary>Another server runs on the same data.</summary>
public sealed class FolderInUseException(string folder, Uri? address) : IOException($"Another server uses {folder}")
{
    /// <summary>The address of that server. Null while it starts or ends.</summary>
    public Uri? Address => address;
}

/// <summary>
/// The folder with the server's data, held by one server at a time. The system lets go of it even when the server is killed.
/// </summary>
internal sealed class DataFolder : IDisposable
{
    private const string Ended = "ended ";

    private readonly FileStream _lock;
    private readonly string _folder;

    private DataFolder(string folder, FileStream held)
    {
        _folder = folder;
        _lock = held;
        LastAddress = Parse(Read(folder).Replace(Ended, "", StringComparison.Ordinal)) is { Scheme: "http", IsLoopback: true } address
            ? address.ToString().TrimEnd('/') : null;
        Close(); // the last server may have been killed
    }

    /// <summary>Clients know downloads by their address, so the next server should have the same.</summary>
    public string? LastAddress { get; }

    public static DataFolder Take(string folder)
    {
        Directory.CreateDirectory(folder);
        FileStream held;
        try
        {
            held = new(Path.Combine(folder, "server.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (File.Exists(Path.Combine(folder, "server.lock"))
            && !StorageFault.Is(error)) // otherwise the file could not be created or written
        {
            throw new FolderInUseException(folder, Parse(Read(folder)));
        }
        return new(folder, held);
    }

    /// <summary>Publishes the address at which the server listens.</summary>
    public void Open(Uri address) => EvenOnAFullDisk(() => Write(address.ToString()));

    /// <summary>Marks the published address as no longer in use.</summary>
    public void Close() => EvenOnAFullDisk(() => Write(Ended + Read(_folder).Replace(Ended, "", StringComparison.Ordinal)));

    /// <summary>
    /// Runs a step that writes something without which the server can do. When it can't, that is logged, and the other steps must follow.
    /// </summary>
    public static void EvenOnAFullDisk(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or System.Data.Common.DbException)
        {
            Log.Warning($"Not written: {error.Message}");
        }
    }

    public void Dispose() => _lock.Dispose();

    /// <summary>A separate file, because a locked one can't be read.</summary>
    private static string AddressFile(string folder) => Path.Combine(folder, "server.address");

    private static Uri? Parse(string text) => Uri.TryCreate(text, UriKind.Absolute, out var address) ? address : null;

    private static string Read(string folder)
    {
        try
        {
            return File.Exists(AddressFile(folder)) ? File.ReadAllText(AddressFile(folder)) : "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Not read: {error.Message}");
            return "";
        }
    }

    private void Write(string text)
    {
        var file = AddressFile(_folder);
        File.WriteAllText(file + ".new", text);
        File.Move(file + ".new", file, overwrite: true);
    }
}
