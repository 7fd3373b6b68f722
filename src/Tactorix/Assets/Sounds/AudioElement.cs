namespace Tactorix.Assets.Sounds;

/// <summary>A clip by its name, loaded when it is first played and kept.</summary>
public class AudioElement(string id, Priority priority, SoundManager.SoundType type, ISoundLoader loader)
{
    private readonly List<Action<AudioClip?>> _waiting = [];
    private AudioClip? _clip;
    private bool _isLoading;

    public string Id => id;

    public Priority Priority => priority;

    public SoundManager.SoundType SoundType => type;

    public bool IsLoaded => _clip != null;

    /// <summary>Always runs the callback, with null if the clip cannot be loaded.</summary>
    public void GetAudioClip(SoundManager.SoundType soundType, Action<AudioClip?>? onLoaded)
    {
        if (_clip != null)
        {
            onLoaded?.Invoke(_clip);
            return;
        }
        if (onLoaded != null)
            _waiting.Add(onLoaded);
        if (_isLoading)
            return;
        _isLoading = true;
        loader.LoadSound(id, soundType, Take);
    }

    /// <summary>Frees the clip; the next play loads it again.</summary>
    public virtual void Dispose()
    {
        if (_clip != null)
            _clip.UnloadData();
        _clip = null;
    }

    private void Take(AudioClip? clip)
    {
        _clip = clip;
        _isLoading = false;
        var waiting = _waiting.ToArray();
        _waiting.Clear();
        foreach (var callback in waiting)
            callback(clip);
    }
}
