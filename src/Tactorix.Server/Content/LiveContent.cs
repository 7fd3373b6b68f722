namespace Tactorix.Server.Content;

/// <summary>The current content. It is read again when the compiler has rebuilt it; a content set that is in use stays valid.</summary>
internal sealed class LiveContent
{
    private readonly string _folder;
    private readonly FileInfo _name;
    private readonly Lock _reading = new();
    private ContentSet _now;
    private (DateTime Time, long Size) _seen; // the name file, as it was before the last look at the others

    public LiveContent(string folder)
    {
        _folder = folder;
        _name = new(Path.Combine(folder, ContentSet.NameFile));
        HasChanged();
        _now = ContentSet.Load(folder);
    }

    public ContentSet Now
    {
        get
        {
            lock (_reading)
            {
                if (HasChanged())
                    Reload();
                return _now;
            }
        }
    }

    private bool HasChanged()
    {
        _name.Refresh();
        if (!_name.Exists || (_name.LastWriteTimeUtc, _name.Length) == _seen)
            return false; // while it is away, the compiler exchanges the others
        _seen = (_name.LastWriteTimeUtc, _name.Length);
        return true;
    }

    private void Reload()
    {
        try
        {
            var content = ContentSet.Load(_folder);
            if (content.Id == _now.Id)
                return;
            _now = content;
            Log.Info($"New content: {content.Id}");
        }
        catch (Exception error)
        {
            Log.Warning($"The new content cannot be read: {error.Message}");
        }
    }
}
