using System.Globalization;
using Tactorix.Server.Storage;

namespace Tactorix.Server;

/// <summary>Another server runs on the same data.</summary>
public sealed class FolderInUseException(string folder, Uri? address, string build) : IOException(
    $"{(build.Length > 0 ? "A game" : "Another server")} uses {folder}: close it first, or choose another folder with --data")
{
    /// <summary>The address of that server. Null while it starts or ends.</summary>
    public Uri? Address => address;

    /// <summary>Whether it is a game's own server and ends for this one: of a later build, or for others while no game is open.</summary>
    internal bool MakesRoomFor(ServerOptions next) => address != null && build.Length > 0
        && (next.Urls.Length > 0 ? !GamesLock.IsHeld(folder) : string.CompareOrdinal(build, DataFolder.Build) < 0);
}

/// <summary>
/// The folder with the server's data, held by one server at a time. The system lets go of it even when the server is killed.
/// </summary>
internal sealed class DataFolder : IDisposable
{
    private const string Ended = "ended ";

    /// <summary>When this server's code was built. Of two copies of the program only the later takes over, not each in turn.</summary>
    public static readonly string Build = new[] { typeof(DataFolder), typeof(Match.IMatch), typeof(Engine) }
        .Max(type => File.GetLastWriteTimeUtc(type.Assembly.Location)).ToString("O", CultureInfo.InvariantCulture);

    // Separate files, because a locked one can't be read.
    private const string AddressFile = "server.address", BuildFile = "server.build";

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
            throw new FolderInUseException(folder, Parse(Read(folder)), Read(folder, BuildFile));
        }
        return new(folder, held);
    }

    /// <summary>Publishes the address at which the server listens.</summary>
    /// <param name="isReplaceable">Whether the server makes room for that of a later build.</param>
    public void Open(Uri address, bool isReplaceable)
    {
        EvenOnAFullDisk(() => Write(BuildFile, isReplaceable ? Build : ""));
        EvenOnAFullDisk(() => Write(AddressFile, address.ToString()));
    }

    /// <summary>Marks the published address as no longer in use.</summary>
    public void Close() => EvenOnAFullDisk(() => Write(AddressFile, Ended + Read(_folder).Replace(Ended, "", StringComparison.Ordinal)));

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

    private static Uri? Parse(string text) => Uri.TryCreate(text, UriKind.Absolute, out var address) ? address : null;

    private static string Read(string folder, string name = AddressFile)
    {
        try
        {
            var file = Path.Combine(folder, name);
            return File.Exists(file) ? File.ReadAllText(file) : "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Not read: {error.Message}");
            return "";
        }
    }

    private void Write(string name, string text)
    {
        var file = Path.Combine(_folder, name);
        File.WriteAllText(file + ".new", text);
        File.Move(file + ".new", file, overwrite: true);
    }
}
