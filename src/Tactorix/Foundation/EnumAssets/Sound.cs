using Tactorix.Foundation.FrameTimers;

namespace Tactorix.Foundation.EnumAssets;

/// <summary>Plays clips that are named by the values of an enumeration, one at a time.</summary>
public interface ISound
{
    /// <param name="sound">Names the clip.</param>
    /// <param name="onComplete">Runs when the clip has ended, but not when another clip or <see cref="Stop"/> has interrupted it.</param>
    void Play(Enum sound, Action? onComplete = null);

    void Stop();
}

/// <inheritdoc/>
public class Sound : ISound
{
    private readonly IResourceManager _resources;
    private readonly AudioSource _audioSource = ScenicExtensions.MakeComponent<AudioSource>();
    private readonly UpdateTimer _timer;

    public Sound(IResourceManager resources)
    {
        _resources = resources;
        _timer = new UpdateTimer(_audioSource.Owner);
    }

    public void Play(Enum sound, Action? onComplete = null)
    {
        Stop();
        _audioSource.Clip = _resources.GetAsset<AudioClip>(sound);
        _audioSource.Play();
        if (onComplete != null)
            _timer.SetOnce(_audioSource.Clip.Length, onComplete);
    }

    public void Stop()
    {
        _timer.SetNOOP();
        _audioSource.Stop();
    }
}
