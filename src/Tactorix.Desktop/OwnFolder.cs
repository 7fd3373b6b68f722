namespace Tactorix.Desktop;

/// <summary>
/// A data folder that no other running program has: two would spoil each other's downloads, and take turns throwing each other out
/// of one profile. The system lets go of it even when the program is killed.
/// </summary>
internal sealed class OwnFolder : IDisposable
{
    private const string FileName = "in-use.lock";
    private const int Most = 16;

    private readonly FileStream _lock;

    private OwnFolder(string path, FileStream held) => (Path, _lock) = (path, held);

    public string Path { get; }

    /// <summary>The wanted folder or, while that is in use, the first free one of "wanted-2", "wanted-3" and so on.</summary>
    public static OwnFolder Take(string wanted)
    {
        for (var number = 1; ; number++)
        {
            var path = Directory.CreateDirectory(number == 1 ? wanted : $"{wanted}-{number}").FullName;
            try
            {
                return new(path, new(System.IO.Path.Combine(path, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException)
                when (number < Most && File.Exists(System.IO.Path.Combine(path, FileName))) // otherwise the file could not be created
            {
                // Another game uses this one.
            }
        }
    }

    public void Dispose() => _lock.Dispose();
}
