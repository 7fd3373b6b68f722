namespace Tactorix.Server.Content;

/// <summary>The current content. Reloads it when the compiler has rebuilt it; a content set that is in use stays valid.</summary>
internal sealed class LiveContent : IDisposable
{
    private readonly string _folder;
    private readonly FileSystemWatcher _watcher;

    public LiveContent(string folder)
    {
        _folder = folder;
        Now = ContentSet.Load(folder);
        _watcher = new(Path.GetFullPath(folder), "build.json"); // it is written last
        _watcher.Changed += (_, _) => Reload();
        _watcher.Created += (_, _) => Reload();
        _watcher.Renamed += (_, _) => Reload();
        _watcher.EnableRaisingEvents = true;
    }

    public ContentSet Now { get; private set; }

    public void Dispose() => _watcher.Dispose();

    private void Reload()
    {
        try
        {
            var content = ContentSet.Load(_folder);
            if (content.Id == Now.Id)
                return;
            Now = content;
            Log.Info($"New content: {content.Id}");
        }
        catch (Exception error) // half written; the rest brings another change
        {
            Log.Warning($"The new content cannot be read: {error.Message}");
        }
    }
}
